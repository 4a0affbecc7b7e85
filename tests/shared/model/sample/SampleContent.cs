/*
 * Builds the fixed content that SampleBattle and SampleCampaign fight with: abilities, heroes,
 * enemies, one level and the settings. The pieces refer to each other by name only, so a renamed
 * ability or enemy must be changed wherever its string occurs. The three lists stand before the
 * properties that read them, because static members are initialized from top to bottom and a list
 * further down would still be null. The small helpers at the end turn the short notation of the
 * lists into the game's definitions.
 */
namespace Corvel.Tests;

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using static Corvel.Model.Ged.Ability.EffectId;
using static Corvel.Model.Ged.Ability.TargetSelectorId;

/// <summary>
/// A small world to fight in: five heroes who react to what happens, three waves of four enemies and a relic. It stays as it
/// is, so that what is measured or hashed today can be compared with last year.
/// </summary>
static class SampleContent
{
    /// <summary>
    /// Conditions and effect arguments are strings which the compiler does not check, so a misspelt
    /// one shows only when the game reads it. The helper that makes an ability also sets its slot:
    /// Basic, Activated and Reacts must agree with the property under which a hero or enemy names
    /// it.
    /// </summary>
    static readonly List<AbilityDefinition> s_abilities =
    [
        // Heroes
        Activated("Skewer", Group(ManuallySelectedEnemy, Does(Damage, "SourceAttackMultiplier: 3"), Adds("Poison", "3"))),
        Reacts("Bloodlust", TriggerId.MatchCreated, "MatchColor == FactionColor.R && MatchSize > 3",
            Group(TargetSelf, Adds("Bravery", "2"))),
        Activated("Supper", Group(RandomNonduplicateCharacter, 5, Does(Healing, "HealingMultiplier: 0.3")), Group(LowestHealthCharacter, Adds("Regen", "2"))),
        Reacts("Grudge", TriggerId.EntityDamaged, "Source.LocalId == ReactionSource.LocalId",
            Group(TargetSelf, Does(AlterMana, "MaxManaMultiplier: 0.1"))),
        Activated("Wall", Group(RandomNonduplicateCharacter, 5, Adds("Shield", "0.15", "MaxHealth", "EffectTarget")), Group(RandomGem, 3, Does(EmpowerGem))),
        Reacts("Bristle", TriggerId.EnemyWaveStarted, null, Group(TargetSelf, Adds("Thorns", "2"))),
        Activated("Plant", Group(RandomGem, 2, Does(CreateGemAbilityOwner, "GemDefinitionId: 'Bomb'"))),
        Reacts("Applause", TriggerId.ActivatedAbilityExecuted, "ReactionSource.IsCharacter",
            Group(RandomEnemy, Does(Damage, "SourceAttackMultiplier: 0.5"))),
        Activated("Cleave", Group(ManuallySelectedGemAndSameColumn, Does(ActivateGem))),
        Reacts("Omen", TriggerId.PlayerTurnStarted, "AnyWaveEnemy.HasFullMana",
            Group(HighestAttackEnemy, Adds("Weakness", "2"), Adds("Vulnerability", "2"))),

        // Enemies, the special gem and the relic
        Basic("Bite", Group(RandomCharacter, Does(Damage, "SourceAttackMultiplier: 1"))),
        Basic("Claw", Group(WeightedRandomCharacter, Does(Damage, "SourceAttackMultiplier: 1.5"))),
        Activated("Howl", Group(RandomNonduplicateAlly, 2, Adds("Bravery", "2")), Group(TargetSelf, Does(Healing, "HealingMultiplier: 0.2"))),
        Activated("Spit", Group(RandomNonduplicateCharacter, 3, Adds("Poison", "2"))),
        Reacts("Rage", TriggerId.EntityDamaged, "Source.LocalId == ReactionSource.LocalId && ReactionSource.CurrentHealth / ReactionSource.MaxHealth < 0.5",
            Group(TargetSelf, Does(AlterActionTimer, "AbsoluteActionTimerAlteration: -1"))),
        Reacts("Blast", TriggerId.MatchCreated, "Match.HasGemAbilityOwnerLocalId(Source.LocalId)",
            Group(LowestHealthEnemy, Does(DefeatEntity))),
        Reacts("Chime", TriggerId.PlayerTurnEnded, null, Group(LowestHealthCharacter, Does(Healing, "HealingMultiplier: 0.05"))),
    ];

    /// <summary>
    /// The numbers are health, then attack. The order matters too, since CreateTeam numbers the
    /// heroes by their position.
    /// </summary>
    static readonly List<CharacterDefinition> s_heroes =
    [
        Hero("Marta", FactionColor.R, 900, 60, "Skewer", "Bloodlust"),
        Hero("Agnes", FactionColor.G, 1000, 45, "Supper", "Grudge"),
        Hero("Bruno", FactionColor.B, 1300, 40, "Wall", "Bristle"),
        Hero("Lina", FactionColor.L, 800, 55, "Plant", "Applause"),
        Hero("Doran", FactionColor.D, 950, 50, "Cleave", "Omen"),
    ];

    /// <summary>
    /// The numbers are health, attack and action timer, followed by the basic, activated and
    /// reactive ability. Null stands for an ability that the enemy lacks, as with the crow, which
    /// only claws.
    /// </summary>
    static readonly List<EnemyDefinition> s_enemies =
    [
        Enemy("Enemy_Wolf", FactionColor.G, 900, 130, 2, "Bite", "Howl", null),
        Enemy("Enemy_Bear", FactionColor.B, 1600, 170, 3, "Claw", null, "Rage"),
        Enemy("Enemy_Toad", FactionColor.D, 1000, 90, 2, "Bite", "Spit", null),
        Enemy("Enemy_Crow", FactionColor.L, 700, 110, 1, "Claw", null, null),
    ];

    /// <summary>
    /// The parser is given everyone who owns abilities as well as the abilities. Bomb is the gem
    /// that Plant creates, and Bell is the id that SampleBattle hands to its environment ability;
    /// both ids must match there.
    /// </summary>
    public static IAbilityDefinitionProvider Abilities { get; } = new AbilityDefinitionProvider(new AbilityDefinitionParser(
        s_abilities,
        [
            .. s_heroes, .. s_enemies,
            new GemAbilityOwnerDefinition { Id = "Bomb", Reactive1AbilityName = "Blast" },
            new GemAbilityOwnerDefinition { Id = "Bell", Reactive1AbilityName = "Chime" },
        ]));

    /// <summary>
    /// Just one tier, rarity and level exist, with all multipliers at 1, so they do not scale the
    /// figures in s_heroes. The tier's id is the one that Hero sets.
    /// </summary>
    public static CharacterProvider Characters { get; } = new(Read<CharacterContainer>(new
    {
        CharacterDefinition = s_heroes,
        CharacterTierDefinition = new[] { new { Id = "Cool", Tier = 1, StartingRarity = 1, MaxRarity = 1, MaxSkills = 1 } },
        CharacterRarityDefinition = new[] { new { Id = "Good", Rarity = 1, MaxLevel = 1, AttackMultiplier = 1, HealthMultiplier = 1 } },
        CharacterLevelDefinition = new[] { new { Id = "1", AttackMultiplier = 1, HealthMultiplier = 1 } },
    }));

    /// <summary>
    /// Arranged like Characters: multipliers of 1 do not scale the figures in s_enemies, and the
    /// rarity's id is the one that Place gives to each enemy.
    /// </summary>
    public static EnemyProvider Enemies { get; } = new(Read<EnemyContainer>(new
    {
        EnemyDefinition = s_enemies,
        EnemyRarityDefinition = new[] { new { Id = "Good", Rarity = 1, AttackMultiplier = 1, HealthMultiplier = 1 } },
        EnemyLevelDefinition = new[] { new { Id = "1", AttackMultiplier = 1, HealthMultiplier = 1 } },
    }));

    /// <summary>
    /// Each name must be an id from s_enemies; the same enemy may stand in a wave twice.
    /// </summary>
    public static BattleLevelDefinition Level { get; } = new(
        "Forest", BattleLevelDefinition.DefaultRows, BattleLevelDefinition.DefaultColumns, isEnragingBattle: false,
        [
            Wave("Enemy_Wolf", "Enemy_Toad", "Enemy_Crow", "Enemy_Wolf"),
            Wave("Enemy_Crow", "Enemy_Bear", "Enemy_Toad", "Enemy_Crow"),
            Wave("Enemy_Toad", "Enemy_Bear", "Enemy_Bear", "Enemy_Wolf"),
        ]);

    /// <summary>
    /// The fractions are all made of powers of two, such as 0.0625 for one sixteenth, so the
    /// literals are exact. Tiers are numbered from 0, hence a count of 1 goes with DamageTier0
    /// alone.
    /// </summary>
    public static IConfigProvider Settings { get; } = new BattleSettings()
        .With("K3V.PiercingProjectilesExtraWideCollider", false)
        .With("K3V.TemporaryEffectMultiplier.Armor", new FixedPoint(-0.5))
        .With("K3V.TemporaryEffectMultiplier.Vulnerability", new FixedPoint(0.5))
        .With("K3V.TemporaryEffectMultiplier.Bravery", new FixedPoint(0.5))
        .With("K3V.TemporaryEffectMultiplier.Weakness", new FixedPoint(-0.25))
        .With("K3V.TemporaryEffectMultiplier.Regen", new FixedPoint(0.125))
        .With("K3V.TemporaryEffectVariable.Poison.PerStackDamageIncrement", new FixedPoint(0.5))
        .With("K3V.TemporaryEffectVariable.Poison.DamageTierCount", 1L)
        .With("K3V.TemporaryEffectVariable.Poison.DamageTier0", new FixedPoint(0.0625))
        .With("K3V.TemporaryEffectVariable.Thorns.DamageTierCount", 1L)
        .With("K3V.TemporaryEffectVariable.Thorns.DamageTier0", new FixedPoint(0.125));

    /// <summary>
    /// Makes new items at each call, so campaigns do not share heroes and one cannot wound those of
    /// another. RefIds start at 1: Marta is 1 and Doran 5.
    /// </summary>
    public static InventoryItem[] CreateTeam() => [.. s_heroes.Select((definition, index) =>
    {
        var hero = new InventoryItem { RefId = index + 1 };
        hero.InitCharacterWithDefinition(definition, Characters);
        return hero;
    })];

    /// <summary>
    /// Goes through JSON to fill a container from an anonymous object. The property names must
    /// therefore match those of the container; by default the serializer silently ignores a name
    /// that it does not know.
    /// </summary>
    static T Read<T>(object document) => JsonConvert.DeserializeObject<T>(JsonConvert.SerializeObject(document))!;

    /// <summary>
    /// What is not a parameter is the same for all heroes, so they differ only in faction, health,
    /// attack and abilities.
    /// </summary>
    static CharacterDefinition Hero(
        string id, FactionColor colour, int health, int attack, string activated, string reaction) => new()
        {
            Id = id,
            Tier = Tier.Cool,
            Faction = colour,
            BaseHealth = health,
            BaseAttack = attack,
            MaxMana = 60,
            CriticalChance = new FixedPoint(0.1),
            CriticalMultiplier = new FixedPoint(1.5),
            ActivatedAbilityName = activated,
            Reactive1AbilityName = reaction,
        };

    /// <summary>
    /// Mana depends on the activated ability: the wolf with Howl gets a maximum of 40, the bear
    /// without one gets 0.
    /// </summary>
    static EnemyDefinition Enemy(
        string id, FactionColor colour, int health, int attack, int timer, string basic, string? activated, string? reaction) => new()
        {
            Id = id,
            Faction = colour,
            Health = health,
            Attack = attack,
            CriticalChance = new FixedPoint(0.1),
            CriticalMultiplier = new FixedPoint(1.5),
            Width = 3,
            Height = 1,
            ActionTimer = timer,
            BasicAbilityName = basic,
            MaxMana = activated is null ? 0 : 40,
            ManaPerGemHit = 2,
            ActivatedAbilityName = activated,
            Reactive1AbilityName = reaction,
            VariantName = "",
        };

    /// <summary>Two enemies in front and two behind the gaps between them.</summary>
    static EnemyWaveDefinition Wave(string first, string second, string third, string fourth) => new(
    [
        Place(first, 3, 0), Place(second, 2, 3), Place(third, 3, 7), Place(fourth, 2, 11),
    ]);

    /// <summary>
    /// Every enemy is placed with an initial attack timer of 1, whatever its own action timer: the
    /// bear has 3 there and still begins with 1.
    /// </summary>
    static EnemyLayoutDefinition Place(string enemy, int row, int column) =>
        new(enemy, row, column, 1, Rarity.Good, objective: true, initialAttackTimer: 1, levelOffset: 0);

    /// <summary>
    /// Neither this nor Activated has a trigger, hence the null; only Reacts supplies one.
    /// </summary>
    static AbilityDefinition Basic(string name, params EffectGroupDefinition[] groups) =>
        new(name, name, 1, SlotId.Basic, new AbilityEffects(null, groups));

    static AbilityDefinition Activated(string name, params EffectGroupDefinition[] groups) =>
        new(name, name, 1, SlotId.Activated, new AbilityEffects(null, groups));

    /// <summary>
    /// A null condition leaves only the trigger itself, as for Bristle and Chime.
    /// </summary>
    static AbilityDefinition Reacts(string name, TriggerId trigger, string? condition, params EffectGroupDefinition[] groups) =>
        new(name, name, 1, SlotId.Reactive1, new AbilityEffects(new TriggerDefinition(trigger, condition, 0, false), groups));

    /// <summary>
    /// One target unless a count is given: an integer as second argument selects the overload
    /// below.
    /// </summary>
    static EffectGroupDefinition Group(TargetSelectorId targets, params EffectDefinition[] effects) => Group(targets, 1, effects);

    static EffectGroupDefinition Group(TargetSelectorId targets, int count, params EffectDefinition[] effects) =>
        new(targets, count, null, false, effects, null, false, null);

    /// <summary>
    /// The doubled braces put the arguments into a JSON object, and no arguments give an empty one.
    /// The parser accepts names without quotes and strings in single quotes, which keeps the list
    /// above short.
    /// </summary>
    static EffectDefinition Does(EffectId effect, string arguments = "") => new(effect, JObject.Parse($"{{{arguments}}}"));

    /// <summary>
    /// Numbers the arguments from 1 and passes each as a string. Adds("Poison", "3") becomes
    /// TemporaryEffectId: 'Poison', Arg1: '3'. An apostrophe within an argument would end the
    /// string too early.
    /// </summary>
    static EffectDefinition Adds(string effect, params string[] arguments) => Does(
        AddTemporaryEffect,
        $"TemporaryEffectId: '{effect}'" + string.Concat(arguments.Select((argument, index) => $", Arg{index + 1}: '{argument}'")));
}
