/*
 * Tests what an adventure campaign keeps when a battle ends by victory, defeat or flight. Complete
 * runs the real AdventureModeCompleteBattle on a sample battle, while the nested Campaign plays
 * nearly all its partners and writes a word to Done for the calls of interest. Comparing Done as
 * one string checks both which steps happen and their order.
 */
namespace Corvel.Model.Tests.Battle;

using System.ComponentModel;

public sealed class AdventureBattleTests
{
    readonly BattleModel battle = new SampleBattle(SampleContent.CreateTeam(), 1700000038000).Model;
    readonly Campaign campaign = new();

    [Theory]
    [InlineData(EndCondition.Victory, "step wounds forget AdventureEnemyDefeated CombatEnded save")]
    [InlineData(EndCondition.Defeat, "wounds keep AdventureEnemyDefeated CombatEnded save")]
    [InlineData(EndCondition.Flee, "CombatEnded save")]
    public void ACampaignRemembersBattlesThatWereFoughtOut(EndCondition condition, string expected)
    {
        battle.TurnOperationOrder.StartBattle();
        battle.EnemyGrid.Models[0].DefeatEntity();
        _ = battle.BattleSummary;

        Complete(condition);

        Assert.Equal(expected, string.Join(' ', campaign.Done));
    }

    [Fact]
    public void AnEndWithoutAWinnerIsRefusedBeforeAnythingChanges()
    {
        Assert.Equal(
            "Trying to complete an adventure battle with Timeout is not supported.",
            Assert.Throws<InvalidEnumArgumentException>(() => Complete(EndCondition.Timeout)).Message);
        // An empty list shows that the end condition is checked before any wound, step or event is
        // recorded.
        Assert.Empty(campaign.Done);
    }

    void Complete(EndCondition condition)
    {
        var player = new PlayerModel();
        // The step service is placed among the player's services rather than passed to the
        // constructor, so it must be registered before the battle is completed.
        player.Services.RegisterSingleton<ICompleteStepService>(campaign);
        new AdventureModeCompleteBattle(
            campaign, campaign, battle.BattleTeam.Models, "Node", battle, campaign, Stub.Of<IEventRuleListenerModel>(), player,
            new EndResult(condition), SampleContent.Enemies).CompleteBattle();
    }

    /// <summary>Notes what is done to it.</summary>
    sealed class Campaign : IAdventureModel, ICampaignProgressModel, IAdventureCharacterStatsPersister, IEnemyGridStateStorage,
        IEventRuleListenerModel, ICompleteStepService, IAdventureNode, IStepSequence<AdventureNodeStep>
    {
        public List<string> Done { get; } = [];

        public long RefId { get; set; }

        public string CampaignDefinitionId => "Woods";

        public bool CampaignStarted => true;

        public string BattleTeamId { get; set; } = "Woods";

        public IAdventureCharacterStatsPersister CharacterStatsPersister => this;

        /// <summary>
        /// Throwing makes a test fail as soon as completion asks for something that it is not
        /// expected to need, here and for the relics below.
        /// </summary>
        public INormalizedCharacterStatsProvider CharacterStatsProvider => throw new NotSupportedException();

        public IRelicStorage RelicStorage => throw new NotSupportedException();

        public IEventRuleListenerModel QuestList => this;

        public IEnemyGridStateStorage EnemyGridStateStorage => this;

        public IStepSequence<AdventureNodeStep> NodeSteps => this;

        /// <summary>
        /// Whatever the id, the campaign itself is the node, so the calls on nodes and steps end up
        /// in the same list.
        /// </summary>
        public IAdventureNode GetNode(string nodeId) => this;

        public AdventureNodeStep GetCurrentStep() => new(new AdventureNodeStepDefinition("Step", NodeStepType.StartBattle, "", "", "", ""));

        public void CompleteCurrentStep(string nodeId, ICampaignProgressModel campaignProgress) => Done.Add("step");

        public void PersistCharacterHealth(INormalizedCharacterStatsModel character)
        {
            // This is called for one character at a time. Repeats in a row are folded into one
            // word, so the expected text does not depend on the team's size, while an interrupted
            // series would still show as a second entry.
            if (Done.LastOrDefault() != "wounds")
                Done.Add("wounds");
        }

        /// <summary>
        /// Left empty, so storing mana leaves no trace in Done and the expected texts say nothing
        /// about it.
        /// </summary>
        public void PersistCharacterMana(INormalizedCharacterStatsModel character)
        {
        }

        public void SetEnemyGridStateForBattleStep(string stepId, EnemyGridState gridState) => Done.Add("keep");

        public void RemoveEnemyGridStateForBattleStep(string stepId) => Done.Add("forget");

        /// <summary>
        /// Events are noted by name in the order in which they are entered, so they can be compared
        /// with the other steps.
        /// </summary>
        public void EnterGameEventEntries(GameEventEntry[] eventEntries) =>
            Done.AddRange(eventEntries.Select(entry => entry.GameEvent.ToString()));

        public void SaveCurrentCampaignDetails() => Done.Add("save");
    }
}
