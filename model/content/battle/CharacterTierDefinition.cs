namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>Where the characters of a tier start and how far they can come.</summary>
[ContentType("Tiers", "Characters", "{ContentType}", true)]
public sealed class CharacterTierDefinition : IGameDataEntry, IEquatable<CharacterTierDefinition>
{
    [JsonConstructor]
    public CharacterTierDefinition(Tier tier, Rarity startingRarity, Rarity maxRarity, int maxSkills)
    {
        Id = tier.ToString();
        Tier = tier;
        StartingRarity = startingRarity;
        MaxRarity = maxRarity;
        MaxSkills = maxSkills;
    }

    [StringValidation(@"^\w+$")]
    public string Id { get; init; }

    public Tier Tier { get; init; }

    public Rarity StartingRarity { get; init; }

    public Rarity MaxRarity { get; init; }

    [NumberRange(0, 100)]
    public int MaxSkills { get; init; }

    public bool Equals(CharacterTierDefinition? other) =>
        other is not null && (Tier, StartingRarity, MaxRarity, MaxSkills)
            == (other.Tier, other.StartingRarity, other.MaxRarity, other.MaxSkills);

    public override bool Equals(object? obj) => Equals(obj as CharacterTierDefinition);

    public override int GetHashCode() => HashCode.Combine(Tier, StartingRarity, MaxRarity, MaxSkills);
}
