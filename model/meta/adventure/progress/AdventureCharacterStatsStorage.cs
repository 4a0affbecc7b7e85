namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>
/// The wounds of a campaign's characters. Whoever has not fought yet is well and without mana; whoever is at 0 has fallen.
/// </summary>
public sealed class AdventureCharacterStatsStorage : IAdventureCharacterStatsPersister, INormalizedCharacterStatsProvider
{
    static readonly NormalizedCharacterStats Base = new(1, 0);
    static readonly FixedPoint HealAmount = 0.5;

    /// <summary>In the order in which they first fought: chance picks by it.</summary>
    [JsonProperty]
    OrderedDictionary<long, NormalizedCharacterStats> _refIdToNormalizedStatsMap = [];

    [JsonProperty]
    RandomModel _randomModel = null!;

    public AdventureCharacterStatsStorage()
    {
    }

    public AdventureCharacterStatsStorage(RandomModel randomModel)
    {
        randomModel.ThrowIfNull(nameof(randomModel));
        _randomModel = randomModel;
    }

    public FixedPoint GetNormalizedCharacterHealthByRefId(long refId) => Get(refId).Health;

    public FixedPoint GetNormalizedCharacterManaByRefId(long refId) => Get(refId).Mana;

    public void PersistCharacterHealth(INormalizedCharacterStatsModel character) =>
        SetHealth(character.RefId, character.GetNormalizedHealth());

    public void PersistCharacterMana(INormalizedCharacterStatsModel character) =>
        _refIdToNormalizedStatsMap[character.RefId] = Get(character.RefId) with { Mana = character.GetNormalizedMana() };

    public void HealCharacters()
    {
        foreach (var refId in CharactersWhere(health => health > 0))
            SetHealth(refId, FixedPoint.Min(Get(refId).Health + HealAmount, Base.Health));
    }

    public void ReviveRandomCharacter()
    {
        if (_refIdToNormalizedStatsMap.Count == 0) return;
        var fallen = CharactersWhere(health => health == 0);
        SetHealth(
            fallen.Length > 0
                ? _randomModel.GetRandomElement(fallen)
                : _refIdToNormalizedStatsMap.MinBy(character => character.Value.Health).Key,
            Base.Health);
    }

    long[] CharactersWhere(Func<FixedPoint, bool> condition) =>
        [.. _refIdToNormalizedStatsMap.Where(character => condition(character.Value.Health)).Select(character => character.Key)];

    NormalizedCharacterStats Get(long refId) => _refIdToNormalizedStatsMap.GetValueOrDefault(refId, Base);

    void SetHealth(long refId, FixedPoint health) =>
        _refIdToNormalizedStatsMap[refId] = Get(refId) with { Health = health };
}

/// <summary>Fractions of what the character can have at most.</summary>
public readonly record struct NormalizedCharacterStats(FixedPoint Health, FixedPoint Mana);
