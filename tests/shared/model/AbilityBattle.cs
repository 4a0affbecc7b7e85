/*
 * Sets up a small battle from a real team, enemy grid, gem grid and ability system, with stubs for
 * the configuration and the enemy provider. The constructor collects the ability definitions by
 * owner, builds the grids, ties them to the ability system and starts the first wave. A test then
 * calls Act or Add and looks at the models, at Reports or at the draws of Random. Does, Answers
 * and Group are there to write the abilities that go into the constructor.
 */
namespace Corvel.Tests;

using Newtonsoft.Json.Linq;

/// <summary>
/// A team, some green wolves and a gem board with the abilities that a test gives them. Wolves attack only
/// if they get a basic ability; heroes can heal themselves.
/// </summary>
sealed class AbilityBattle : IDamageEnvironmentProvider
{
    public const string Wolf = "Enemy_Wolf";

    /// <summary>
    /// Leads from an owner to its slots. The inner dictionary keeps the order in which slots were
    /// first given, and AllAbilityDefinitionsForOwner lists them in it.
    /// </summary>
    readonly Dictionary<string, OrderedDictionary<SlotId, AbilityDefinition>> abilities = [];
    int reportsBefore;

    public AbilityBattle(string heroes, int wolves, params (string Owner, SlotId Slot, AbilityEffects Effects)[] abilities)
        : this(Fighters.Multipliers, heroes, wolves, abilities)
    {
    }

    /// <param name="numbers">What temporary effects and the like are worth.</param>
    public AbilityBattle(
        ICombatMultiplierProvider numbers, string heroes, int wolves, params (string Owner, SlotId Slot, AbilityEffects Effects)[] abilities)
    {
        // Heroes get the self-heal before the test's abilities are given, because Give overwrites
        // a slot: a test that passes an Activated ability for the same hero replaces the heal. In
        // the other order the heal would win.
        foreach (var hero in heroes.Split(' ').Distinct())
            Give("Hero_" + hero, SlotId.Activated, Does(Group(TargetSelectorId.TargetSelf, EffectId.Healing, "HealingMultiplier: 0.5")));
        foreach (var (owner, slot, effects) in abilities)
            Give(owner, slot, effects);

        Team = Fighters.Team(heroes);
        // A basic ability for the wolf sets the action timer below to 3; without one it is 0. The
        // name means the constructor's array here, not the field.
        var canAttack = abilities.Any(ability => ability is (Wolf, SlotId.Basic, _));
        // Wolves start two columns apart: three of them at columns 0, 2 and 4. With 14 columns the
        // seventh starts at 12, and an eighth would start at 14, past the last column, 13.
        var wave = Enumerable.Range(0, wolves).Select(index =>
            Fighters.EnemyDefinition(maxHealth: 1000, actionTimer: canAttack ? 3 : 0, maxMana: 0, column: index * 2));
        Enemies = new EnemyGrid(
            new EnemyGridBuilder(
                new BattleLevelInstance([wave], 5, 14, "Mission", null),
                Fighters.Multipliers,
                AbilityFilters,
                EnemyProvider,
                new BattleSettings(),
                null,
                null),
            null,
            null,
            null);
        Gems = new GemGrid(Boards.Parse("DDRBGRB DDLLDLL GGDGLRG DDBRGGL RDDRGGD"), new GemGridCreator());
        Config = Stub.Of<IBattleConfig>(
            ("RandomModel", Random),
            ("CombatMultiplierProvider", numbers),
            ("EnemyProvider", EnemyProvider),
            ("AbilityAnimationQueue", Queue),
            ("AbilityDefinitionProvider", new Definitions(this.abilities)));
        // The ability system takes the team and the grids in its constructor, and they need it in
        // turn, so it is built after them and attached afterwards. The wave starts last, when the
        // enemies already have it.
        Abilities = new AbilitySystem(Team, Enemies, Gems, this, Config);

        Team.AttachAbilities(Abilities);
        Gems.AttachDependencies(Abilities);
        Enemies.AttachDependencies(Abilities);
        Enemies.StartFirstWave();
        // Leaves out what the setup itself put into the queue; Reports skips that many entries.
        reportsBefore = Queue.PendingAnimationsCount;
    }

    public IBattleConfig Config { get; }

    public BattleTeam Team { get; }

    public EnemyGrid Enemies { get; }

    public GemGrid Gems { get; }

    public AbilitySystem Abilities { get; }

    public CountingRandom Random { get; } = new(7);

    public IAbilityAnimationQueue Queue { get; } = QueueRecorder.Create();

    /// <summary>Only imps can be summoned.</summary>
    public IEnemyProvider EnemyProvider { get; } = Stub.Of<IEnemyProvider>(
        ("GetDefinitionsWithTags", new[] { new EnemyDefinition { Id = "Enemy_Imp", Health = 10, Attack = 1, Width = 2, Height = 1, VariantName = "" } }),
        ("GetTotalHealth", new FixedPoint(10)),
        ("GetTotalAttack", new FixedPoint(1)));

    public CharacterBattleModel Hero => Team.Models[0];

    public EnemyBattleModel Enemy => Enemies.Models[0];

    /// <summary>What the queue was told since the battle was prepared.</summary>
    public IEnumerable<string> Reports => QueueRecorder.Kinds(Queue).Skip(reportsBefore);

    public IEnvironmentContext Context => new EnvironmentContext(0, 1, 1, 0, 1, false, Random);

    public IDamageFilterCollection EnemyDirectFilters { get; } = new DamageFilterCollection();

    public IDamageFilterCollection AbilityFilters { get; } = OnlyCriticalHits();

    public static AbilityEffects Does(params EffectGroupDefinition[] groups) => new(null, groups);

    public static AbilityEffects Answers(
        TriggerId trigger, string? condition, int priority, bool evenIfDead, params EffectGroupDefinition[] groups) =>
        new(new TriggerDefinition(trigger, condition, priority, evenIfDead), groups);

    public static AbilityEffects Answers(TriggerId trigger, string? condition, params EffectGroupDefinition[] groups) =>
        Answers(trigger, condition, 0, false, groups);

    /// <param name="arguments">Such as "HealingMultiplier: 0.5".</param>
    public static EffectGroupDefinition Group(
        TargetSelectorId selector, EffectId effect, string arguments = "", int count = 1, string? condition = null,
        bool dead = false, bool outlivesOwner = false) =>
        new(selector, count, null, dead, [new EffectDefinition(effect, JObject.Parse($"{{{arguments}}}"))], condition, outlivesOwner, null);

    public void ThrowIfInvalid()
    {
    }

    /// <summary>Uses the hero's ability as the player does.</summary>
    public void Act(int hero = 0, ManualTargetSelection target = default)
    {
        Team.Models[hero].AlterMana(10, alteredByEffect: false);
        Team.ExecuteCharacterAbility(hero, target);
    }

    /// <summary>
    /// Puts a temporary effect on the target directly, without an ability; the target is passed for
    /// both entities that Create takes. It must have a temporary effect controller.
    /// </summary>
    public void Add(TemporaryEffectId id, IBattleEntity target, string argument)
    {
        var context = new AbilitySystemContext(Queue, Context, AbilityFilters, Gems, default, null);
        var definition = new AddTemporaryEffectDefinition(id, argument, null, null);
        target.TemporaryEffectController!.AddEffect(
            TemporaryEffectKind.Get(id).Create(target, target, definition, Fighters.Multipliers, Abilities), context);
        // Moves the start of Reports past everything queued so far, also what earlier actions left
        // there. A test that needs those reports has to read them before it calls Add.
        reportsBefore = Queue.PendingAnimationsCount;
    }

    static DamageFilterCollection OnlyCriticalHits()
    {
        var filters = new DamageFilterCollection();
        filters.Add(new CriticalityFilter());
        return filters;
    }

    void Give(string owner, SlotId slot, AbilityEffects effects)
    {
        if (!abilities.TryGetValue(owner, out var slots)) abilities.Add(owner, slots = []);
        slots[slot] = new AbilityDefinition($"{owner}_{slot}", $"{owner}_{slot}", 1, slot, effects);
    }

    sealed class Definitions(Dictionary<string, OrderedDictionary<SlotId, AbilityDefinition>> abilities)
        : IAbilityDefinitionProvider
    {
        public IReadOnlyList<AbilityDefinition> AllAbilityDefinitionsForOwner(string ownerId) => [.. abilities[ownerId].Values];

        /// <summary>
        /// The level is ignored. An owner without abilities gets null here, while
        /// AllAbilityDefinitionsForOwner throws KeyNotFoundException.
        /// </summary>
        public IReadOnlyDictionary<SlotId, AbilityDefinition>? GetAbilitiesForLevel(string ownerId, int level) =>
            abilities.GetValueOrDefault(ownerId);
    }
}
