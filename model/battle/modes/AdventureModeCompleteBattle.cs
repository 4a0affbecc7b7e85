/*
 * Carries the result of a battle into the campaign's progress and tells the campaign quest and
 * game event listeners about it. CompleteBattle first makes sure that the target node stands at a
 * battle step, then treats victory, defeat and flight differently. The combat report and the save
 * come after that for all three, with the save last so that it follows every change to the
 * progress. An unsupported end condition or a wrong step throws before anything is reported or
 * saved.
 */
namespace Corvel.Model.Battle.GameMode;

using System.ComponentModel;

/// <summary>
/// A campaign remembers the wounds of a battle that was fought out. After a defeat it also remembers the enemies, with whom
/// the next attempt at the step goes on; whoever flees finds everything as before.
/// </summary>
public sealed class AdventureModeCompleteBattle : ICompleteBattle
{
    readonly IAdventureModel _adventureModel;
    readonly ICampaignProgressModel _progressModel;
    readonly IReadOnlyList<INormalizedCharacterStatsModel> _normalizedBattleTeamStats;
    readonly string _targetNodeId;
    readonly IReadOnlyBattleModel _battleModel;
    readonly IEventRuleListenerModel _campaignQuestEventListener;
    readonly IEventRuleListenerModel _gameEventListener;
    readonly IIocProviderModel _iocProvider;
    readonly EndResult _endResult;
    readonly IEnemyProvider _enemyProvider;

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
        _adventureModel = adventureModel;
        _progressModel = progressModel;
        _normalizedBattleTeamStats = normalizedBattleTeamStats;
        _targetNodeId = targetNodeId;
        _battleModel = battleModel;
        _campaignQuestEventListener = campaignQuestEventListener;
        _gameEventListener = gameEventListener;
        _iocProvider = iocProvider;
        _endResult = endResult;
        _enemyProvider = enemyProvider;
    }

    public void CompleteBattle()
    {
        // Fetched before the switch, because completing the step can change which step is current,
        // while the stored enemies are filed under the id of this one.
        var step = GetBattleStep();
        switch (_endResult.EndCondition)
        {
            case EndCondition.Victory:
                _iocProvider.GetRequiredSingleton<ICompleteStepService>().CompleteCurrentStep(_targetNodeId, _progressModel);
                PersistBattleTeam();
                // An earlier defeat at this step may have left its enemies in the storage; after a
                // victory they are no longer needed.
                _progressModel.EnemyGridStateStorage.RemoveEnemyGridStateForBattleStep(step.StepId);
                ReportDefeatedEnemies();
                break;
            case EndCondition.Defeat:
                PersistBattleTeam();
                // Stores the whole board under the step's id, with the wounds dealt so far, for
                // the next attempt to start from.
                _progressModel.EnemyGridStateStorage.SetEnemyGridStateForBattleStep(
                    step.StepId, _battleModel.EnemyGrid.CurrentState);
                ReportDefeatedEnemies();
                break;
            // Neither the team nor the enemies are written here, but the combat report and the
            // save below still run.
            case EndCondition.Flee:
                break;
            case var unsupported:
                throw new InvalidEnumArgumentException(
                    $"Trying to complete an adventure battle with {unsupported} is not supported.");
        }
        Report(CombatReport.Create(
            _battleModel, GameplayMode.Adventure, nameof(GameplayMode.Adventure), _endResult.EndCondition.ToString()));
        _adventureModel.SaveCurrentCampaignDetails();
    }

    AdventureNodeStep GetBattleStep()
    {
        if (!_progressModel.CampaignStarted)
            throw new InvalidOperationException($"Current adventure progress {_progressModel.CampaignDefinitionId} is not started");
        // The step may be null; the pattern below rejects that as well as a step of another type,
        // and the message then names the type as None.
        var step = _progressModel.GetNode(_targetNodeId).NodeSteps.GetCurrentStep();
        return step is { NodeStepType: NodeStepType.StartBattle }
            ? step
            : throw new InvalidOperationException("Trying to complete battle but current adventure node step type is "
                + $"{step?.NodeStepType ?? NodeStepType.None} when it should be {NodeStepType.StartBattle}");
    }

    void PersistBattleTeam()
    {
        // Works on the stats models given to the constructor, not on the team in the battle model,
        // so those have to hold the health and mana that are to be kept.
        foreach (var character in _normalizedBattleTeamStats)
        {
            _progressModel.CharacterStatsPersister.PersistCharacterHealth(character);
            _progressModel.CharacterStatsPersister.PersistCharacterMana(character);
        }
    }

    /// <summary>
    /// An enemy counts only in the attempt in which it fell. If one of three falls before a defeat,
    /// that attempt reports one; when the other two fall in the next, it reports two, as the first
    /// is marked as defeated earlier. Each enemy gets an entry of its own with count 1, so two of a
    /// kind make two entries. The id joins the tags in the set, so that a rule can match on either.
    /// </summary>
    void ReportDefeatedEnemies() => Report(
    [
        .. _battleModel.BattleSummary.EnemySummaries
            .Where(enemy => !enemy.IsAlive && !enemy.WasDefeatedEarlier)
            .Select(enemy => _enemyProvider.GetDefinition(enemy.DefinitionId))
            .Select(enemy => new GameEventEntry(
                GameEvent.AdventureEnemyDefeated, new OrderedSet<string>([.. enemy.Tags, enemy.Id]), 1)),
    ]);

    void Report(GameEventEntry[] entries)
    {
        // Both listeners are called even when there are no entries. The second gets an array of
        // its own, so a change that one listener makes to its array does not reach the other.
        _campaignQuestEventListener.EnterGameEventEntries(entries);
        _gameEventListener.EnterGameEventEntries([.. entries]);
    }
}
