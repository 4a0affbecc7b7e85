namespace Corvel.Model.BulletinBoard;

using Newtonsoft.Json;

/// <summary>The player takes the pay of an errand, and those who earned it are free again.</summary>
public sealed class ClaimQuestRewardsCommand : ModelCommand
{
    const string WaitConfigId = "BulletinBoard.RefreshImmediatelyAfterWaitMs";

    [JsonProperty] ModelRef<IBulletinBoardModel>? _bulletinBoard;
    [JsonProperty] ModelRef<PlayerModel>? _player;
    [JsonProperty] int _slot;
    [JsonProperty] ModelRef<IEventRuleBrokerModel>? _eventRuleBroker;

    public ClaimQuestRewardsCommand() { }

    public ClaimQuestRewardsCommand(
        PlayerModel player, IBulletinBoardModel bulletinBoard, IEventRuleBrokerModel eventRuleBroker, int slot)
    {
        slot.ThrowIfNegative(nameof(slot));
        _bulletinBoard = bulletinBoard.ToRef();
        _player = player.ToRef();
        _eventRuleBroker = eventRuleBroker.ToRef();
        _slot = slot;
    }

    public override void Execute(ModelCommandContext context)
    {
        var board = _bulletinBoard.GetRequired();
        var player = _player.GetRequired();
        var quest = board.Quests[_slot];
        quest.ThrowIfNull(nameof(quest));
        if (quest.RefreshState(context.Time) != QuestState.Completed)
            throw new InvalidOperationException($"The errand in slot {_slot} has nothing to claim");
        var gameData = context.GetGameData();
        var config = context.GetConfigProvider();
        var wait = config.GetConfig<long>(WaitConfigId);
        var rewards = InventoryParser.CreateInventoryFromDefinitions(gameData.GetRewardsOf(quest), context.ContentManager, context.ModelService);

        player.Rewards ??= context.ModelService.Create<InventoryItemCollection>();
        player.Rewards.Receive(rewards);
        _eventRuleBroker.GetRequired().EnterGameEventEntries(
            [new GameEventEntry(GameEvent.CompleteBounty, 1, TagParser.FormatQuestLevelTag(quest))]);
        quest.SetOnCooldown();
        quest.ClearAssignedCharacters();
        if (wait != 0 && quest.Timer?.TimeLeft(context.Time) < -wait) Replace(board, gameData, config, context);
    }

    /// <summary>Whoever comes long after the end has waited enough for the next errand.</summary>
    void Replace(IBulletinBoardModel board, GameDataContainer gameData, IConfigProvider config, ModelCommandContext context)
    {
        board.RemoveQuestAt(_slot);
        if (board.FillEmptyQuestSlot(_slot, RandomGedQuestGenerator.CreateForTime(gameData, config, context.Time)) is { } next)
            context.AnalyticsManager?.RegisterAnalyzable(next, null);
    }
}
