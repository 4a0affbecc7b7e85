namespace Corvel.Model.Club.Boss;

/// <summary>Counts an attempt of the sender at the club's boss.</summary>
public sealed class IncreasePlayerBattleCountSharedCommand : SharedCommand
{
    public override void Execute(SharedCommandContext context) => ((ClubSharedModel)context.SharedModel).GetRequiredBoss()
        .IncreaseParticipantBattleCount(context.SenderId, context.BroxContext.LoggingService);
}
