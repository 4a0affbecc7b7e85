namespace Corvel.Model.Battle.GameMode;

/// <summary>Prepares and completes battles in the way of the current mission's mode.</summary>
public static class BattleModeResolver
{
    public static void PrepareBattle(
        ModelCommandContext modelCommandContext,
        PlayerModel playerModel,
        IAbilityAnimationQueue? abilityAnimationQueue,
        CustomGridData? customGrid)
    {
        playerModel.CurrentMission.ThrowIfNull(nameof(playerModel.CurrentMission));
        var battle = GetCreator(modelCommandContext, playerModel)
            .CreateBattle(modelCommandContext, playerModel, abilityAnimationQueue, customGrid);
        playerModel.SetNewBattleModel(battle, modelCommandContext);
    }

    /// <summary>The mission keeps the result even where the mode then refuses it.</summary>
    public static void CompleteBattle(
        ModelCommandContext modelCommandContext,
        PlayerModel playerModel,
        IEventRuleBrokerModel? eventBroker,
        EndResult endResult)
    {
        playerModel.CurrentMission.ThrowIfNull(nameof(playerModel.CurrentMission));
        playerModel.BattleModel.ThrowIfNull(nameof(playerModel.BattleModel));
        playerModel.CurrentMission.SetBattleResult(endResult);
        GetCompleter(modelCommandContext, playerModel, eventBroker, endResult).CompleteBattle();
        playerModel.DeleteBattleModel(modelCommandContext);
    }

    static ICreateBattle GetCreator(ModelCommandContext context, PlayerModel player)
    {
        switch (player.CurrentMission.GameplayMode)
        {
            case GameplayMode.Story: return new StoryModeCreateBattle();
            case GameplayMode.Portal: return new PortalModeCreateBattle();
            case GameplayMode.ClubBoss: return new ClubBossModeCreateBattle();
            case GameplayMode.Lab: return new LabCreateBattle();
            case GameplayMode.Adventure:
                var campaign = ((IAdventureModel)player.AdventureModel!).GetCurrentCampaignProgressModel();
                return new AdventureModeCreateBattle(
                    campaign.BattleTeamId, campaign.CharacterStatsProvider, context.GetAdventureData(), campaign.RelicStorage);
            case var unknown: throw UnknownMode(unknown);
        }
    }

    static ICompleteBattle GetCompleter(
        ModelCommandContext context, PlayerModel player, IEventRuleBrokerModel? eventBroker, EndResult endResult)
    {
        switch (player.CurrentMission.GameplayMode)
        {
            case GameplayMode.Story: return new StoryModeCompleteBattle(context, player, eventBroker, endResult);
            case GameplayMode.Portal: return new PortalModeCompleteBattle(context, player, eventBroker, endResult);
            case GameplayMode.ClubBoss: return new ClubBossModeCompleteBattle(context, player, eventBroker!, endResult);
            case GameplayMode.Lab:
                return new LabCompleteBattle(player, eventBroker!, context.GetGameData().LabDefinitionProvider, context.Time);
            case GameplayMode.Adventure:
                IAdventureModel adventure = player.AdventureModel!;
                var campaign = adventure.GetCurrentCampaignProgressModel();
                return new AdventureModeCompleteBattle(
                    adventure,
                    campaign,
                    player.BattleModel!.BattleTeam.Models,
                    InitializeAdventureBattleCommand.ParseAdventureCurrentMissionId(player.CurrentMission.Id!).NodeId,
                    player.BattleModel,
                    campaign.QuestList,
                    player.EventRuleBrokerModel,
                    player,
                    endResult,
                    context.GetEnemyProvider());
            case var unknown: throw UnknownMode(unknown);
        }
    }

    static InvalidOperationException UnknownMode(GameplayMode mode) => new($"Unknown gameplay mode {mode}");
}
