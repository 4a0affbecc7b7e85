namespace Corvel.Model.Club;

/// <summary>A club: every member's device holds a copy of it.</summary>
public sealed class ClubSharedModel : GuildSharedModelBase<ClubMember, ClubMemberRole>
{
    /// <summary>Lets the search find the club as it is now.</summary>
    public override void UpdateDiscoverable(SharedCommandContext context)
    {
        var record = new ClubDiscoverable();
        record.Create(context.SharedModelId, this);
        context.SaveDiscoverable(record, context.SharedModelId.ToString());
    }
}
