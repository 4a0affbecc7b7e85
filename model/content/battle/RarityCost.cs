namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>One character that a promotion uses up: another copy of the same hero, or any of the same colour.</summary>
[method: JsonConstructor]
public readonly record struct RarityCost(bool SameCharacter, Rarity Cost)
{
    public bool CanUpgradeAUsingB(ICharacterItem a, ICharacterItem b) =>
        b.Rarity == Cost && (SameCharacter ? b.DefinitionId == a.DefinitionId : b.Faction == a.Faction);

    public bool CanUpgradePromotionCharacterAUsingB(PromotionParticipant a, PromotionParticipant b) =>
        b.Rarity == Cost && (SameCharacter ? b.DefinitionId == a.DefinitionId : b.Faction == a.Faction);

    public override string ToString() => $"SameCharacter: {SameCharacter} Cost: {Cost}. ";
}
