namespace Corvel.Battle;

/// <summary>Explains the words of the battle.</summary>
public sealed class OpenGlossaryPopupClientCommand : IClientCommand;
