/*
 * Carries a swap of two tiles to the battle. Execute resolves the battle, gives up if its time has
 * run out, and otherwise lets the operation order make the swap and reports both tiles with the
 * cascade to the callback. RecordProperties writes the same two tiles as named fields.
 */
namespace Corvel.Model.Battle;

/// <summary>The player swaps two gems. The callback gets no cascade when nothing matched.</summary>
public sealed class StartTurnSwapGemsCommand(
    IReadWriteBattleModel battleModel,
    GridIndex tileIndex,
    GridIndex pairTileIndex,
    Action<GridIndex, GridIndex, BattleCascade?>? onSwapResolved) : ModelCommand, IReadOnlyModelCommand, IAnalyzeableCommand
{
    readonly Action<GridIndex, GridIndex, BattleCascade?>? _onSwapResolved = onSwapResolved;

    public ModelRef<IReadWriteBattleModel>? BattleModel { get; set; } = battleModel?.ToRef();

    public GridIndex TileIndex { get; set; } = tileIndex;

    public GridIndex PairTileIndex { get; set; } = pairTileIndex;

    public StartTurnSwapGemsCommand() : this(null!, default, default, null) { }

    public override void Execute(ModelCommandContext context)
    {
        var battle = BattleModel.GetValid();
        // Checked before the operation order is touched: a late swap leaves the order alone and
        // also skips the callback, so a caller can't count on being called back.
        if (battle.IsTimeUp(context.Time))
        {
            context.BroxContext.LoggingService.Warn(() => "Trying to swap gems after timer expired");
            return;
        }
        var cascade = battle.TurnOperationOrder.StartTurnSwapGems(TileIndex, PairTileIndex);
        _onSwapResolved?.Invoke(TileIndex, PairTileIndex, cascade);
    }

    public void RecordProperties(IRecordable recordable)
    {
        recordable.RecordField("GemSwapFrom", TileIndex.ToString());
        recordable.RecordField("GemSwapTo", PairTileIndex.ToString());
    }
}
