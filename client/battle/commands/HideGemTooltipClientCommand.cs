namespace Corvel.Battle;

using Corvel.UI;

/// <summary>Stops explaining a gem.</summary>
public sealed class HideGemTooltipClientCommand : IClientCommand;
