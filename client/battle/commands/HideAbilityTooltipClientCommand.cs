namespace Corvel.Battle;

/// <summary>Closes the explanation of a hero or an enemy.</summary>
public sealed class HideAbilityTooltipClientCommand : IClientCommand;
