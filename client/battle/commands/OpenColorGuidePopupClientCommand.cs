namespace Corvel.Battle;

/// <summary>Explains which colour is strong against which.</summary>
public sealed class OpenColorGuidePopupClientCommand : IClientCommand;
