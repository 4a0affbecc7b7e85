namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>What the player has to pick by hand before an ability can run.</summary>
public enum ManualSelectorType
{
    None = 0,
    Gem = 1,
    Enemy = 2,
}
