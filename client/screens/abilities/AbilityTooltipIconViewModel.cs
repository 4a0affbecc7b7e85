namespace Corvel.UI;

/// <summary>One ability in a tooltip.</summary>
public sealed record AbilityTooltipIconViewModel(int IconIndex, AbilityDefinition AbilityDefinition) : IViewModel;
