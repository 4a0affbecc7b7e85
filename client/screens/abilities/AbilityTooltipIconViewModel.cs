namespace Corvel.UI;

using Corvel.Model;
using Corvel.Model.Ged;

/// <summary>One ability in a tooltip.</summary>
public sealed record AbilityTooltipIconViewModel(int IconIndex, AbilityDefinition AbilityDefinition) : IViewModel;
