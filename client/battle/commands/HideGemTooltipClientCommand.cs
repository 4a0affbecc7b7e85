namespace Corvel.Battle;

/// <summary>Stops explaining a gem.</summary>
public sealed class HideGemTooltipClientCommand : IClientCommand;
