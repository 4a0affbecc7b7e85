namespace Corvel.Model.BulletinBoard;

using Newtonsoft.Json;

/// <summary>Brings the notice board up to date: who is back, what is new, and which places have opened.</summary>
public sealed class RefreshBulletinBoardCommand(
    IBulletinBoardModel bulletinBoard, PlayerInventory playerInventory) : ModelCommand
{
    [JsonProperty] ModelRef<IBulletinBoardModel>? _bulletinBoard = bulletinBoard?.ToRef();
    [JsonProperty] ModelRef<PlayerInventory>? _playerInventory = playerInventory?.ToRef();

    public RefreshBulletinBoardCommand() : this(null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var board = _bulletinBoard.GetRequired();
        var config = context.GetConfigProvider();
        var gameData = context.GetGameData();
        var oldLevel = board.BoardLevel;
        board.UpdateQuestStatuses(context.Time);
        board.UpdateBoardLevel(_playerInventory.GetRequired(), gameData, config);
        board.RefreshQuestSlots(
            context.AnalyticsManager,
            gameData,
            config,
            context.Time,
            ResetCycleDateTimeHelper.GetNextDailyResetCycleDateTime(config, context.Time).ToUnixTimeMilliseconds(),
            ResetCycleDateTimeHelper.GetNextDailyTriResetCycleDateTime(config, context.Time));
        if (board.BoardLevel > oldLevel) board.FillQuestSlots(gameData, config, context.AnalyticsManager, context.Time);
    }
}
