/*
 * Closes a battle that has a result. The constructor keeps references to the player, the battle
 * and the event broker, and throws if one is missing. Execute checks the result before it changes
 * anything, hands it to BattleModeResolver, then reports activity for a club member and registers
 * the enrage model for analytics if the battle has one.
 */
namespace Corvel.Model.Battle;

/// <summary>Completes a battle that is over: the mission gets its result, the mode draws its conclusions, the battle goes.</summary>
public class BattleEndCommand : ModelCommand, IAnalyzeableCommand
{
    public BattleEndCommand() { }

    public BattleEndCommand(PlayerModel playerModel)
    {
        playerModel.ThrowIfNull(nameof(playerModel));
        IReadOnlyBattleModel battle = playerModel.BattleModel ?? throw new NullReferenceException(nameof(BattleModel));
        IEventRuleBrokerModel eventBroker =
            playerModel.EventRuleBrokerModel ?? throw new NullReferenceException(nameof(EventRuleBrokerModel));
        PlayerModelRef = playerModel.ToRef();
        BattleModelRef = battle.ToRef();
        EventBroker = eventBroker.ToRef();
    }

    /// <summary>Shows the battle also after it was deleted, until the command has finished.</summary>
    public ModelRef<IReadOnlyBattleModel>? BattleModelRef { get; set; }

    public ModelRef<PlayerModel>? PlayerModelRef { get; set; }

    public ModelRef<IEventRuleBrokerModel>? EventBroker { get; set; }

    /// <summary>
    /// Execute and RecordProperties both take the result from here, so an override changes what is
    /// completed as well as what is recorded.
    /// </summary>
    public virtual EndResult? GetEndResult() => BattleModelRef?.Ref?.EndResult;

    public override void Execute(ModelCommandContext context)
    {
        var result = GetEndResult() ?? throw new InvalidOperationException("Battle has not ended: EndResult is null!");
        if (result.EndCondition == EndCondition.None)
            throw new InvalidOperationException($"Battle result state not supported: {result.EndCondition}");

        var player = PlayerModelRef!.Ref!;
        BattleModeResolver.CompleteBattle(context, player, EventBroker?.Ref, result);
        if (player.IsInClub)
        {
            context.PublishCommand(
                player.ClubId, new UpdateClubMemberActivitySharedCommand(context.PublicId, context.Time));
        }
        // Read after the battle was completed, so this relies on the reference still showing the
        // battle. The record is marked before it is registered.
        if (BattleModelRef!.Ref!.EnrageModelAnalyzable is { } enrageModel)
        {
            enrageModel.GetAnalyticsView().HardRecord = true;
            context.AnalyticsManager.RegisterAnalyzable(enrageModel, null);
        }
    }

    /// <summary>
    /// Without a result the field is recorded as null instead of throwing, unlike in Execute.
    /// </summary>
    public void RecordProperties(IRecordable recordable) =>
        recordable.RecordField("BattleResult", GetEndResult()?.EndCondition.ToString());
}
