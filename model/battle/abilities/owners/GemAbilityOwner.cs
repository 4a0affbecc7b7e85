namespace Corvel.Model.Battle.Ability;

/// <summary>The abilities that a special gem carries. It always has the colour of the gem.</summary>
public sealed class GemAbilityOwner(string definitionId) : AbilityOwner(definitionId, LocalIds.New(definitionId))
{
    FactionColor _faction;

    public override FactionColor Faction => _faction;

    public void SetFaction(FactionColor faction) => _faction = faction;
}
