/*
 * Plays whole missions against the model through commands: the class hands itself to the command
 * context as the content manager, and its constructor builds a player with heroes, a team and a
 * listener for ended battles. A test calls Prepare to choose a mission and create its battle, then
 * End to start that battle and bring it to the wanted result. End works on the battle that Prepare
 * left on the player, so it cannot come first. What the listener hears collects in Reports.
 */
namespace Corvel.Model.Tests.Battle;

/// <summary>A player with the sample world's heroes, who fights missions of any mode through commands.</summary>
sealed class BattlingPlayer : IContentManager
{
    readonly Dictionary<string, object> content = new()
    {
        ["JsonConfigData"] = SampleContent.Settings,
        ["JsonEnemyData"] = SampleContent.Enemies,
        ["JsonGameData"] = new GameDataContainer(),
    };

    public BattlingPlayer()
    {
        Context = new ModelCommandContext(
            Guid.NewGuid(), this, Stub.Of<IAnalyticsManager>(), Models, new JsonSerializer(), null!, null!)
        {
            BroxContext = Services,
            Time = 1700000038000,
        };
        Player = new PlayerModel
        {
            RefId = 100,
            MainInventory = new PlayerInventory(),
            TeamSelection = new TeamSelectionStorage(),
            CurrentMission = new CurrentMissionModel { RefId = 101 },
            StoryProgressModel = new StoryProgressModel(),
            EventRuleBrokerModel = new EventRuleBrokerModel { RefId = 102 },
            AbilityDefinitionProvider = SampleContent.Abilities,
        };
        Player.MainInventory.InitializeBlackboard(static (type, key, _) =>
        {
            var item = new InventoryItem();
            item.InitBlackboardItem(key, type, "", false);
            return item;
        });
        foreach (var hero in SampleContent.CreateTeam())
            Player.MainInventory.AddCharacter(hero);
        Player.TeamSelection.Initialize(Context, Player);
        // The listener has an empty tag set and stores the tags of each CombatEnded entry it is
        // called with, so a test sees both how often it was called and with what.
        Player.EventRuleBrokerModel.AddRuleListener(
            Stub.Of<IEventRuleDefinition>(
                ("Id", "CombatEnded"), ("RuleEvent", GameEvent.CombatEnded), ("RuleTags", new OrderedSet<string>([]).AsReadOnly())),
            (entry, _) => Reports.Add(entry.Tags));
    }

    public PlayerModel Player { get; }

    public ModelCommandContext Context { get; }

    public FakeModels Models { get; } = new();

    public FakeGameServices Services { get; } = new();

    /// <summary>What tasks and quests heard of each battle that ended.</summary>
    public List<ISet<string>> Reports { get; } = [];

    public IContentRefResolver? ContentRefResolver => null;

    /// <summary>
    /// For a reference type an unknown path gives null instead of an exception, but a stored object
    /// of another type fails the cast.
    /// </summary>
    public T? GetContent<T>(string path) => (T?)content.GetValueOrDefault(path);

    public bool ReleaseContent(string path) => content.Remove(path);

    public void Provide(string path, object provider) => content[path] = provider;

    /// <summary>Chooses a mission and prepares its battle.</summary>
    public IReadWriteBattleModel Prepare(GameplayMode mode, string missionId, EnemyGridState? enemies = null)
    {
        Player.CurrentMission.Initialize(
            missionId, mode, SampleContent.Level, this, "", Models, "Forest", null,
            Stub.Of<IRandomModelProvider>(("GenerateHashRandom", new RandomModel(1))),
            Stub.Of<IGachaModel>(), new FakeAvailability(), enemyGridState: enemies);
        new InitializeBattleCommand(Player, Player.CurrentMission, null).Execute(Context);
        return Player.BattleModel!;
    }

    /// <summary>Starts the battle and lets one side fall at once.</summary>
    public void End(EndCondition condition)
    {
        var battle = Player.BattleModel!;
        new StartBattleCommand(battle).Execute(Context);
        switch (condition)
        {
            case EndCondition.Flee:
                new BattleFleeCommand(Player).Execute(Context);
                break;
            case EndCondition.Defeat:
                // The heroes fall outside of any turn; the swap that follows then runs a turn
                // through the commands before the battle is closed.
                foreach (var hero in battle.BattleTeam.Models)
                    hero.DefeatEntity();
                new StartTurnSwapGemsCommand(battle, new GridIndex(2, 1), new GridIndex(2, 2), null).Execute(Context);
                break;
            case EndCondition.Victory:
                // One pass may not be enough, so it repeats until the battle reports its end: the
                // enemies on the board fall, then the hero at index 2 gets 60 mana and casts,
                // which gives the battle an action in which to react.
                while (!battle.HasBattleEnded)
                {
                    foreach (var enemy in battle.EnemyGrid.Models)
                        enemy.DefeatEntity();
                    battle.BattleTeam.Models[2].AlterMana(60, alteredByEffect: false);
                    new ExecuteCharacterAbilityCommand(battle, 2, default).Execute(Context);
                }
                break;
        }
        new BattleEndCommand(Player).Execute(Context);
    }
}
