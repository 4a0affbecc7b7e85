namespace Corvel.Model.Battle.GameMode;

using System.ComponentModel;
using Corvel.Model.Adventure;
using Corvel.Model.Adventure.Commands;
using Corvel.Model.Battle.Characters;
using Corvel.Model.Ged;

/// <summary>
/// A campaign remembers the wounds of a battle that was fought out. After a defeat it also remembers the enemies, with whom
/// the next attempt at the step goes on; whoever flees finds everything as before.
/// </summary>
public sealed class AdventureModeCompleteBattle : ICompleteBattle
{
    readonly IAdventureModel adventureModel;
    readonly ICampaignProgressModel progressModel;
    readonly IReadOnlyList<INormalizedCharacterStatsModel> normalizedBattleTeamStats;
    readonly string targetNodeId;
    readonly IReadOnlyBattleModel battleModel;
    readonly IEventRuleListenerModel campaignQuestEventListener;
    readonly IEventRuleListenerModel gameEventListener;
    readonly IIocProviderModel iocProvider;
    readonly EndResult endResult;
    readonly IEnemyProvider enemyProvider;

    public AdventureModeCompleteBattle(
        IAdventureModel adventureModel,
        ICampaignProgressModel progressModel,
        IReadOnlyList<INormalizedCharacterStatsModel> normalizedBattleTeamStats,
        string targetNodeId,
        IReadOnlyBattleModel battleModel,
        IEventRuleListenerModel campaignQuestEventListener,
        IEventRuleListenerModel gameEventListener,
        IIocProviderModel iocProvider,
        EndResult endResult,
        IEnemyProvider enemyProvider)
    {
        adventureModel.ThrowIfNull(nameof(adventureModel));
        progressModel.ThrowIfNull(nameof(progressModel));
        normalizedBattleTeamStats.ThrowIfNull(nameof(normalizedBattleTeamStats));
        targetNodeId.ThrowIfNullOrEmpty(nameof(targetNodeId));
        battleModel.ThrowIfNull(nameof(battleModel));
        campaignQuestEventListener.ThrowIfNull(nameof(campaignQuestEventListener));
        gameEventListener.ThrowIfNull(nameof(gameEventListener));
        iocProvider.ThrowIfNull(nameof(iocProvider));
        endResult.ThrowIfNull(nameof(endResult));
        enemyProvider.ThrowIfNull(nameof(enemyProvider));
        this.adventureModel = adventureModel;
        this.progressModel = progressModel;
        this.normalizedBattleTeamStats = normalizedBattleTeamStats;
        this.targetNodeId = targetNodeId;
        this.battleModel = battleModel;
        this.campaignQuestEventListener = campaignQuestEventListener;
        this.gameEventListener = gameEventListener;
        this.iocProvider = iocProvider;
        this.endResult = endResult;
        this.enemyProvider = enemyProvider;
    }

    public void CompleteBattle()
    {
        var step = GetBattleStep();
        switch (endResult.EndCondition)
        {
            case EndCondition.Victory:
                iocProvider.GetRequiredSingleton<ICompleteStepService>().CompleteCurrentStep(targetNodeId, progressModel);
                PersistBattleTeam();
                progressModel.EnemyGridStateStorage.RemoveEnemyGridStateForBattleStep(step.StepId);
                ReportDefeatedEnemies();
                break;
            case EndCondition.Defeat:
                PersistBattleTeam();
                progressModel.EnemyGridStateStorage.SetEnemyGridStateForBattleStep(
                    step.StepId, battleModel.EnemyGrid.CurrentState);
                ReportDefeatedEnemies();
                break;
            case EndCondition.Flee:
                break;
            case var unsupported:
                throw new InvalidEnumArgumentException(
                    $"Trying to complete an adventure battle with {unsupported} is not supported.");
        }
        Report(CombatReport.Create(
            battleModel, GameplayMode.Adventure, nameof(GameplayMode.Adventure), endResult.EndCondition.ToString()));
        adventureModel.SaveCurrentCampaignDetails();
    }

    AdventureNodeStep GetBattleStep()
    {
        if (!progressModel.CampaignStarted)
            throw new InvalidOperationException($"Current adventure progress {progressModel.CampaignDefinitionId} is not started");
        var step = progressModel.GetNode(targetNodeId).NodeSteps.GetCurrentStep();
        return step is { NodeStepType: NodeStepType.StartBattle }
            ? step
            : throw new InvalidOperationException("Trying to complete battle but current adventure node step type is "
                + $"{step?.NodeStepType ?? NodeStepType.None} when it should be {NodeStepType.StartBattle}");
    }

    void PersistBattleTeam()
    {
        foreach (var character in normalizedBattleTeamStats)
        {
            progressModel.CharacterStatsPersister.PersistCharacterHealth(character);
            progressModel.CharacterStatsPersister.PersistCharacterMana(character);
        }
    }

    void ReportDefeatedEnemies() => Report(
    [
        .. battleModel.BattleSummary.EnemySummaries
            .Where(enemy => !enemy.IsAlive)
            .Select(enemy => enemyProvider.GetDefinition(enemy.DefinitionId))
            .Select(enemy => new GameEventEntry(
                GameEvent.AdventureEnemyDefeated, new OrderedSet<string>([.. enemy.Tags, enemy.Id]), 1)),
    ]);

    void Report(GameEventEntry[] entries)
    {
        campaignQuestEventListener.EnterGameEventEntries(entries);
        gameEventListener.EnterGameEventEntries([.. entries]);
    }
}
