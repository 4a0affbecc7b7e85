/*
 * Answers configuration lookups from a dictionary in memory that starts with a set of battle
 * numbers. With and Without change it in place, and GetConfig reads it through TryFindConfig, so a
 * later change shows at the next lookup. The getters for generators, localization and gaming
 * tables throw NotSupportedException, which makes a test that strays there fail at once.
 */
namespace Corvel.Tests;

/// <summary>The tuning of battles, with round numbers that a test can change.</summary>
sealed class BattleSettings : IConfigProvider
{
    /// <summary>
    /// The boxed type matters, since TryFindConfig casts to the type asked for: numbers with the
    /// suffix L are read as long, the others as FixedPoint. Asking for an int where 3L is stored
    /// throws InvalidCastException.
    /// </summary>
    readonly Dictionary<string, object> values = new()
    {
        ["K3V.CascadeMultiplier.1"] = new FixedPoint(0),
        ["K3V.CascadeMultiplier.2"] = new FixedPoint(0.25),
        ["K3V.CascadeMultiplier.3"] = new FixedPoint("0.1"),
        ["K3V.VertMatchMultiplier.4"] = new FixedPoint(1.5),
        ["K3V.HorzMatchMultiplier.4"] = new FixedPoint(1.5),
        ["K3V.OverlappingMatchMultiplier.5"] = new FixedPoint(2),
        ["K3V.FactionAdvantage.Neutral"] = new FixedPoint(1),
        ["K3V.FactionAdvantage.Weak"] = new FixedPoint(0.5),
        ["K3V.FactionAdvantage.Strong"] = new FixedPoint(1.5),
        ["K3V.FactionAdvantage.SourceFactionMissing"] = new FixedPoint(0.5),
        ["K3V.GemDamageContribution_Character_1"] = new FixedPoint(1),
        ["K3V.GemDamageContribution_Character_2"] = new FixedPoint(0.5),
        ["K3V.GemDamageContribution_Character_3"] = new FixedPoint(0.25),
        ["K3V.GemDamageContribution_Character_4"] = new FixedPoint(0.25),
        ["K3V.GemDamageContribution_Character_5"] = new FixedPoint(0.25),
        ["K3V.ManaConfig.CharacterManaPerGem"] = 3L,
        ["K3V.ManaConfig.MissedGemManaMultiplier"] = new FixedPoint(-0.5),
        ["K3V.ManaConfig.EnemyManaPerTurn"] = 2L,
        ["K3V.EmpoweredGemDamageModifier"] = new FixedPoint(0.5),
        ["K3V.EmpoweredGemManaModifier"] = new FixedPoint(0.5),
        ["K3V.CrackedGemDamageModifier"] = new FixedPoint(-0.5),
        ["K3V.CrackedGemManaModifier"] = new FixedPoint(-0.5),
        ["K3V.EnrageBattles.EnrageEnemyOutgoingDamageLevelOffset"] = 1L,
        ["K3V.EnrageBattles.EnrageEnemyOutgoingDamageMinLevel"] = 40L,
        ["K3V.EnrageBattles.EnrageEnemyOutgoingDamageMinExponentBase"] = new FixedPoint(0.25),
        ["K3V.EnrageBattles.EnrageEnemyOutgoingDamageMaxExponentBase"] = new FixedPoint(0.5),
        ["K3V.EnrageBattles.EnrageEnemyIncomingDamageLevelOffset"] = 1L,
        ["K3V.EnrageBattles.EnrageEnemyIncomingDamageMinLevel"] = 40L,
        ["K3V.EnrageBattles.EnrageEnemyIncomingDamageMinExponentBase"] = new FixedPoint(0.25),
        ["K3V.EnrageBattles.EnrageEnemyIncomingDamageMaxExponentBase"] = new FixedPoint(0.5),
    };

    /// <param name="value">A number with a text under the same key is a pair.</param>
    public BattleSettings With(string key, object value)
    {
        // Adds or overwrites, and returns this same instance for chaining; whoever shares it sees
        // the change.
        values[key] = value;
        return this;
    }

    public BattleSettings Without(string key)
    {
        // An absent key is no error here, but GetConfig throws for it afterwards.
        values.Remove(key);
        return this;
    }

    public T GetConfig<T>(string id) =>
        TryFindConfig<T>(id, out var value) ? value : throw new KeyNotFoundException($"Config {id} was not found.");

    public bool TryFindConfig<T>(string id, out T value)
    {
        var exists = values.TryGetValue(id, out var found);
        // A pair answers by the type asked for: with the number 2 and the text "Token" under one
        // key, a request for a string gets "Token" and a request for a FixedPoint gets 2.
        if (found is (FixedPoint number, string text)) found = typeof(T) == typeof(string) ? text : number;
        // A missing key gives the default value and false. A present one of another type throws
        // instead of returning false.
        value = exists ? (T)found! : default!;
        return exists;
    }

    public string GetBasicGeneratorName() => throw new NotSupportedException();

    public string GetBasicGeneratorUpgradeTokenId() => throw new NotSupportedException();

    public string GetBulletinBoardUpgradeTokenId() => throw new NotSupportedException();

    public int GetMaxLocalizationId() => throw new NotSupportedException();

    public long GetGamingTableSlotCooldownDuration() => throw new NotSupportedException();

    public string GetGamingTableSlotCooldownSkipPrice() => throw new NotSupportedException();

    public int GetInitialGamingTableOpenSlotCount() => throw new NotSupportedException();

    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new Dictionary<string, object?>();
}
