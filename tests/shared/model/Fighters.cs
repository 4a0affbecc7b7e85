namespace Corvel.Tests;

using Corvel.Model;
using Corvel.Model.Battle;
using Corvel.Model.Battle.Ability;
using Corvel.Model.Battle.Ability.TemporaryEffects;
using Corvel.Model.Battle.Characters;
using Corvel.Model.Battle.Common;
using Corvel.Model.Battle.Damage;
using Corvel.Model.Battle.Enemy;
using Corvel.Model.Battle.Entity;
using Corvel.Model.Ged;
using Corvel.Model.Ged.Ability;
using Newtonsoft.Json;
using Orlend.Sdk.Math;

/// <summary>Characters, enemies and battle numbers for tests: "R80" is a red character with an attack of 80.</summary>
static class Fighters
{
    const string Numbers = """
        K3V.CascadeMultiplier.1 0
        K3V.CascadeMultiplier.2 0.25
        K3V.CascadeMultiplier.3 0.1
        K3V.VertMatchMultiplier.4 1.5
        K3V.HorzMatchMultiplier.4 1.5
        K3V.OverlappingMatchMultiplier.5 2
        K3V.FactionAdvantage.Neutral 1
        K3V.FactionAdvantage.Weak 0.5
        K3V.FactionAdvantage.Strong 1.5
        K3V.FactionAdvantage.SourceFactionMissing 0.5
        K3V.GemDamageContribution_Character_1 1
        K3V.GemDamageContribution_Character_2 0.5
        K3V.GemDamageContribution_Character_3 0.25
        K3V.GemDamageContribution_Character_4 0.25
        K3V.GemDamageContribution_Character_5 0.25
        K3V.ManaConfig.CharacterManaPerGem 4
        K3V.ManaConfig.MissedGemManaMultiplier -0.5
        K3V.ManaConfig.EnemyManaPerTurn 5
        K3V.EmpoweredGemDamageModifier 0.5
        K3V.EmpoweredGemManaModifier 0.5
        K3V.CrackedGemDamageModifier -0.5
        K3V.CrackedGemManaModifier -0.5
        K3V.EnrageBattles.EnrageEnemyOutgoingDamageLevelOffset 0
        K3V.EnrageBattles.EnrageEnemyOutgoingDamageMinLevel 1
        K3V.EnrageBattles.EnrageEnemyOutgoingDamageMinExponentBase 0
        K3V.EnrageBattles.EnrageEnemyOutgoingDamageMaxExponentBase 0
        K3V.EnrageBattles.EnrageEnemyIncomingDamageLevelOffset 0
        K3V.EnrageBattles.EnrageEnemyIncomingDamageMinLevel 1
        K3V.EnrageBattles.EnrageEnemyIncomingDamageMinExponentBase 0
        K3V.EnrageBattles.EnrageEnemyIncomingDamageMaxExponentBase 0
        K3V.TemporaryEffectMultiplier.Armor -0.5
        K3V.TemporaryEffectMultiplier.Vulnerability 0.5
        K3V.TemporaryEffectMultiplier.Bravery 0.5
        K3V.TemporaryEffectMultiplier.Weakness -0.25
        K3V.TemporaryEffectMultiplier.Regen 0.125
        K3V.TemporaryEffectVariable.Poison.PerStackDamageIncrement 0.5
        K3V.TemporaryEffectVariable.Poison.DamageTierCount 2
        K3V.TemporaryEffectVariable.Poison.DamageTier0 0.125
        K3V.TemporaryEffectVariable.Poison.DamageTier1 0.0625 Boss
        K3V.TemporaryEffectVariable.Thorns.DamageTierCount 1
        K3V.TemporaryEffectVariable.Thorns.DamageTier0 0.5
        """;

    public static ICombatMultiplierProvider Multipliers { get; } = ReadNumbers();

    public static ICharacterItem Item(string character, int maxHealth = 1000, int refId = 1) => Stub.Of<ICharacterItem>(
        ("DefinitionId", "Hero_" + character), ("Level", 1), ("Rarity", Rarity.Good), ("RefId", (long)refId),
        ("Faction", Enum.Parse<FactionColor>(character[..1])), ("MaxAttack", new FixedPoint(character[1..])),
        ("MaxHealth", new FixedPoint(maxHealth)), ("MaxMana", 10), ("CriticalMultiplier", new FixedPoint(2)),
        ("EquippedItems", Array.Empty<InventoryItem>()));

    public static CharacterBattleModel Character(string character, int maxHealth = 1000) => new(Item(character, maxHealth));

    /// <summary>A team such as "R80 G50 R100".</summary>
    public static BattleTeam Team(string characters) => new(Stub.Of<IBattleConfig>(
        ("RandomModel", new CountingRandom(1)),
        ("CombatMultiplierProvider", Multipliers),
        ("Characters", characters.Split(' ').Select((character, index) => Item(character, refId: index + 1)).ToArray()),
        ("CharacterFilters", Array.Empty<IEntityModelFilter<CharacterBattleModel>>()),
        ("EnemyDirectAttackDamageFilters", Array.Empty<IDamageFilter>())));

    /// <param name="actionTimer">0 for an enemy that cannot attack.</param>
    /// <param name="maxMana">0 for an enemy without mana.</param>
    public static EnemyInstanceDefinition EnemyDefinition(
        FactionColor colour = FactionColor.G, int maxHealth = 1000, int actionTimer = 3, int initialTimer = 0, int maxMana = 10)
    {
        var definition = new EnemyDefinition
        {
            Id = "Enemy_Wolf",
            Faction = colour,
            Health = maxHealth,
            Attack = 100,
            Width = 2,
            Height = 1,
            ActionTimer = actionTimer,
            BasicAbilityName = actionTimer > 0 ? "Bite" : null,
            MaxMana = maxMana,
            ActivatedAbilityName = maxMana > 0 ? "Howl" : null,
            ManaPerGemHit = 2,
            VariantName = "",
        };
        var stats = Stub.Of<IEnemyProvider>(
            ("GetTotalHealth", new FixedPoint(maxHealth)), ("GetTotalAttack", new FixedPoint(100)));
        return new EnemyInstanceDefinition(
            definition, new EnemyLayoutDefinition("Enemy_Wolf", 0, 0, 1, Rarity.Good, true, initialTimer, 0), stats);
    }

    public static EnemyBattleModel Enemy(FactionColor colour = FactionColor.G, int maxHealth = 1000) =>
        new(EnemyDefinition(colour, maxHealth), new BoundingBox(0, 0, 1, 2), Multipliers, isSummoned: false);

    /// <summary>Puts the effect on the target, as abilities do.</summary>
    public static void Add(
        this FakeAbilitySystem abilities, TemporaryEffectId id, IBattleEntity target, string arg1, string? arg2 = null, string? arg3 = null)
    {
        var context = abilities.Context();
        var definition = new AddTemporaryEffectDefinition(id, arg1, arg2, arg3);
        target.TemporaryEffectController!.AddEffect(
            TemporaryEffectFactory.Create(target, target, definition, context, Multipliers, abilities), context);
    }

    /// <summary>Ends a turn for the effects of the phase.</summary>
    public static void Update(this FakeAbilitySystem abilities, IBattleEntity entity, TemporaryEffectsUpdatePhase phase) =>
        entity.TemporaryEffectController!.OnUpdate(abilities.Context(), abilities, phase);

    public static IAbilitySystemContext Context(this FakeAbilitySystem abilities, params IBattleEntity[] attackers) =>
        Stub.Of<IAbilitySystemContext>(
            ("AnimationQueue", abilities.AnimationQueue), ("TriggerContext", new TriggerContext(attackers, null)));

    /// <summary>Lines of a key, a number and maybe a text.</summary>
    static CombatMultiplierProvider ReadNumbers()
    {
        var definitions = Numbers.Split('\n').Select(line => line.Trim().Split(' ')).Select(
            parts => new ConfigDefinition(
                parts[0], (long)new FixedPoint(parts[1]), new FixedPoint(parts[1]), false, parts.ElementAtOrDefault(2)));
        var json = JsonConvert.SerializeObject(new { ConfigDefinition = definitions });
        return new CombatMultiplierProvider(new ConfigProvider(JsonConvert.DeserializeObject<ConfigContainer>(json)!));
    }
}
