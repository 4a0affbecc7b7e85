namespace Orlend.Sdk.PlayerGroups;

public sealed class ChangeRoleGuildSharedCommand : GroupSharedCommand
{
    public Guid TargetId { get; set; }

    public int NewRoleInt { get; set; }

    public ChangeRoleGuildSharedCommand()
    {
    }

    public ChangeRoleGuildSharedCommand(Guid targetId, int newRoleInt, long time) : base(time)
    {
        TargetId = targetId;
        NewRoleInt = newRoleInt;
    }

    public override void Execute(SharedCommandContext context)
    {
        var guild = (IGuildSharedModel)context.SharedModel;
        var result = guild.ChangeRole(context.SenderId, TargetId, NewRoleInt);
        HandleActionResult(guild, MembershipAction.ChangeRole, result, Guid.Empty, context);
    }
}
