namespace Corvel.Tests;

/// <summary>Characters, enemies and battle numbers for tests: "R80" is a red character with an attack of 80.</summary>
static class Fighters
{
    /// <summary>New at each read: every battle has its own, for one thread.</summary>
    public static ICombatMultiplierProvider Multipliers => new CombatMultiplierProvider(Enum.GetNames<TemporaryEffectId>()
        .Aggregate(new BattleSettings(), static (settings, effect) => settings.With("K3V.TemporaryEffectMultiplier." + effect, new FixedPoint(0.5)))
        .With("K3V.ManaConfig.EnemyManaPerTurn", 5L)
        .With("K3V.TemporaryEffectMultiplier.Armor", new FixedPoint(-0.5))
        .With("K3V.TemporaryEffectMultiplier.Weakness", new FixedPoint(-0.25))
        .With("K3V.TemporaryEffectMultiplier.Regen", new FixedPoint(0.125))
        .With("K3V.TemporaryEffectVariable.Poison.PerStackDamageIncrement", new FixedPoint(0.5))
        .With("K3V.TemporaryEffectVariable.Poison.DamageTierCount", 3L)
        .With("K3V.TemporaryEffectVariable.Poison.DamageTier0", new FixedPoint(0.125))
        .With("K3V.TemporaryEffectVariable.Poison.DamageTier1", (new FixedPoint(0.0625), "Large"))
        .With("K3V.TemporaryEffectVariable.Poison.DamageTier2", (new FixedPoint(0.03125), "Boss"))
        .With("K3V.TemporaryEffectVariable.Thorns.DamageTierCount", 1L)
        .With("K3V.TemporaryEffectVariable.Thorns.DamageTier0", new FixedPoint(0.5)));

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
        FactionColor colour = FactionColor.G, int maxHealth = 1000, int actionTimer = 3, int initialTimer = 0, int maxMana = 10,
        int column = 0, int width = 2, int row = 0, bool objective = true)
    {
        var definition = new EnemyDefinition
        {
            Id = "Enemy_Wolf",
            Faction = colour,
            Health = maxHealth,
            Attack = 100,
            Width = width,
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
            definition, new EnemyLayoutDefinition("Enemy_Wolf", row, column, 1, Rarity.Good, objective, initialTimer, 0), stats);
    }

    public static EnemyBattleModel Enemy(
        FactionColor colour = FactionColor.G, int maxHealth = 1000, int column = 0, int width = 2) =>
        new(EnemyDefinition(colour, maxHealth, column: column, width: width), new BoundingBox(0, column, 1, width), Multipliers,
            isSummoned: false);

    /// <summary>Puts the effect on the target, as abilities do.</summary>
    public static void Add(
        this FakeAbilitySystem abilities, TemporaryEffectId id, IBattleEntity target, string arg1, string? arg2 = null, string? arg3 = null)
    {
        var context = abilities.Context();
        var definition = new AddTemporaryEffectDefinition(id, arg1, arg2, arg3);
        target.TemporaryEffectController!.AddEffect(
            TemporaryEffectKind.Get(id).Create(target, target, definition, Multipliers, abilities), context);
    }

    /// <summary>Ends a turn for the effects of the phase.</summary>
    public static void Update(this FakeAbilitySystem abilities, IBattleEntity entity, TemporaryEffectsUpdatePhase phase) =>
        entity.TemporaryEffectController!.OnUpdate(abilities.Context(), abilities, phase);

    public static IAbilitySystemContext Context(this FakeAbilitySystem abilities, params IBattleEntity[] attackers) =>
        Stub.Of<IAbilitySystemContext>(
            ("AnimationQueue", abilities.AnimationQueue), ("TriggerContext", new TriggerContext(attackers, null)));
}
