namespace Corvel.Model.Battle.GameMode;

using System.ComponentModel;
using System.Globalization;

/// <summary>
/// A portal run remembers how everybody came out of a battle that was fought out. After a defeat the enemies of the wave
/// that are left wait for the next attempt; whoever flees or runs out of time finds everything as before.
/// </summary>
public sealed class PortalModeCompleteBattle : ICompleteBattle
{
    public PortalModeCompleteBattle(
        ModelCommandContext modelCommandContext, PlayerModel playerModel, IEventRuleBrokerModel? eventBroker, EndResult endResult)
    {
        modelCommandContext.ThrowIfNull(nameof(modelCommandContext));
        playerModel.ThrowIfNull(nameof(playerModel));
        endResult.ThrowIfNull(nameof(endResult));
        ModelCommandContext = modelCommandContext;
        PlayerModel = playerModel;
        EventBroker = eventBroker;
        EndResult = endResult;
    }

    public ModelCommandContext ModelCommandContext { get; }

    public PlayerModel PlayerModel { get; }

    public EndResult EndResult { get; }

    public IEventRuleBrokerModel? EventBroker { get; }

    public IRelicOptionsGeneratorFactory RelicOptionsGeneratorFactory { get; } = new RelicOptionsGeneratorFactory();

    PortalModel Portal => PlayerModel.Portal!;

    public void CompleteBattle()
    {
        var battle = PlayerModel.BattleModel;
        battle.ThrowIfNull(nameof(BattleModel));
        switch (EndResult.EndCondition)
        {
            case EndCondition.Victory:
                UpdateParticipations(battle);
                Portal.EnemyGridState = null;
                Report(battle);
                CompletePortalNode();
                break;
            case EndCondition.Defeat:
                UpdateParticipations(battle);
                Portal.EnemyGridState = GetSurvivors(battle.EnemyGrid.CurrentState);
                Report(battle);
                break;
            case EndCondition.Flee or EndCondition.Timeout:
                break;
            case var unsupported:
                throw new InvalidEnumArgumentException(
                    $"Trying to complete a battle with unsupported Result {unsupported}");
        }
        PlayerModel.SaveSupportInfo(SupportSearchIndexField.LastCompletedPortalBattle, PlayerModel.CurrentMission.Id!);
    }

    /// <summary>The quotient of mana has single precision, so 7 of 10 come back as 6.</summary>
    void UpdateParticipations(IReadOnlyBattleModel battle)
    {
        foreach (var character in battle.BattleTeam.Models)
        {
            if (Portal.FindParticipation(character.RefId) is not { } participation) continue;
            participation.HealthPercentage = character.GetNormalizedHealth();
            var mana = (float)character.CurrentMana / character.MaxMana;
            participation.ManaPercentage = FixedPoint.CreateWithInternalValue((long)(mana * FixedPoint.Scale));
        }
    }

    /// <summary>Enemies that were summoned during the battle do not stay.</summary>
    EnemyGridState GetSurvivors(EnemyGridState state)
    {
        if (state.ModelInfo.Count == 0) return state;
        var wave = PlayerModel.CurrentMission.EnemyWaves[state.WaveNumber];
        state.UpdateModelInfo(state.ModelInfo.Where(enemy => wave.Any(definition =>
            definition.DefinitionId == enemy.DefinitionId
            && definition.ColumnPosition == enemy.EntityDefinitionColumn
            && definition.RowPosition == enemy.EntityDefinitionRow)));
        return state;
    }

    void Report(IReadOnlyBattleModel battle)
    {
        var stage = Portal.GetCurrentNode()!;
        EventBroker?.EnterGameEventEntries(CombatReport.Create(
            battle,
            GameplayMode.Portal,
            nameof(GameplayMode.Portal),
            string.Create(CultureInfo.InvariantCulture, $"Stage{stage.Stage}"),
            stage.GetCurrentNode()!.BattleSettings!.BattleType.ToString(),
            EndResult.EndCondition.ToString()));
    }

    void CompletePortalNode()
    {
        var stage = Portal.GetCurrentNode()!;
        var node = stage.GetCurrentNode()!;
        stage.CompleteCurrentNode();
        node.SetUpRelicOptions(
            PlayerModel, ModelCommandContext.GetPortalProvider(), RelicOptionsGeneratorFactory, ModelCommandContext.AnalyticsManager);
        Portal.Update();
    }
}
