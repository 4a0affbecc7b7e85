namespace Corvel.UI;

/// <summary>Stops explaining a temporary effect.</summary>
public readonly record struct CloseTemporaryEffectTooltipClientCommand : IClientCommand;
