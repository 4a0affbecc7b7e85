namespace Corvel.Model.Battle.Ability;

/// <summary>The abilities that a relic brings into the battle.</summary>
public sealed class EnvironmentAbilityOwner(EnvironmentAbilityDefinition environmentAbilityDefinition)
    : AbilityOwner(environmentAbilityDefinition.AbilityDefitionId, LocalIds.NewGuid().ToString())
{
    public override FactionColor Faction => FactionColor.R;
}
