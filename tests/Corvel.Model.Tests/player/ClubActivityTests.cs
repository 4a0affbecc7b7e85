/*
 * Checks that a club member counts as active for less than an hour, and that a negative time is
 * refused.
 */
namespace Corvel.Model.Tests.Player;

public sealed class ClubActivityTests
{
    [Theory]
    [InlineData(3_600_000, false)]
    [InlineData(3_599_999, true)]
    public void AMemberIsActiveForLessThanAnHour(long later, bool isActive)
    {
        var (id, leader) = (Guid.NewGuid(), new ClubMember());
        var club = new ClubSharedModel { Name = "Bakers", Description = "" };
        club.Initialize(leader, isOpen: true);
        var services = new FakeGameServices { Sequence = 1 };
        var context = new SharedCommandContext(Guid.Empty, id, club, 0, new JsonSerializer(), null!, null!, null!) { BroxContext = services };

        // The leader is seen at 1000, then someone else reports later and the leader is judged
        // again. After 3,600,000 milliseconds the hour is full and the leader inactive; one less
        // still counts. The two reports save the club for discovery once.
        new UpdateClubMemberActivitySharedCommand(Guid.Empty, 1000).Execute(context);
        new UpdateClubMemberActivitySharedCommand(Guid.NewGuid(), 1000 + later).Execute(context);

        Assert.Equal(isActive, leader.IsActive);
        Assert.Equal(id.ToString(), Assert.Single(services.CallsOf("DiscoveryService.SaveDiscoverable"))[0]);
        Assert.Throws<ArgumentException>(() => new UpdateClubMemberActivitySharedCommand(Guid.Empty, -1).Execute(context));
    }
}
