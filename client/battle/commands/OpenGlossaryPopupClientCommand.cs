namespace Corvel.Battle;

using Corvel.UI;

/// <summary>Explains the words of the battle.</summary>
public sealed class OpenGlossaryPopupClientCommand : IClientCommand;
