namespace Corvel.Client.Tests.Net;

/// <summary>Two players on one service.</summary>
public sealed class GuildTests : IDisposable
{
    const int MaxMembers = 10;

    readonly World world = new();
    readonly ManualClock clock = new();
    readonly CancellationTokenSource end = new();
    readonly GameService service;
    readonly Device marta;
    readonly Device agnes;
    readonly BasicGuildController martasGuild = new();
    readonly BasicGuildController agnesGuild = new();

    public GuildTests()
    {
        service = new(new Orchard(clock), Orchard.Serializer, clock);
        marta = NewPlayer(martasGuild);
        agnes = NewPlayer(agnesGuild);
    }

    public void Dispose() => world.Dispose();

    Device NewPlayer(BasicGuildController guild)
    {
        var device = new Device(new Orchard(clock), clock, new DirectTransport(service)).Join();
        guild.Initialize(device.Pipeline, end.Token);
        return device;
    }

    void MeetInAGuild(Guid notificationHandlerId = default)
    {
        marta.Await(martasGuild.CreateGuildAsync(isOpen: true, "Bakers", "Bread and more"));
        agnes.Await(agnesGuild.LoadAsync(new LoadGroupCommand(martasGuild.SharedModelId)));
        Assert.Equal(MembershipResult.Succeeded, Act(agnes, agnesGuild, new JoinGroupCommand
        {
            GroupId = martasGuild.SharedModelId, MaxMembers = MaxMembers, NotificationHandlerId = notificationHandlerId,
        }));
    }

    static MembershipResult Act(Device device, BasicGuildController guild, ModelCommand command) =>
        device.Await(guild.ExecuteActionAsync(command));

    static string MembersOf(BasicGuildController guild) =>
        string.Join(", ", guild.SharedModel!.Members.Select(member => $"{member.PublicId.ToString()[7]} {member.Role}"));

    /// <summary>What it remembers lies in a file meanwhile.</summary>
    [Fact]
    public void AServiceThatWasClosedStillKnowsItsPlayersAndWhatTheyShare()
    {
        MeetInAGuild();
        agnes.Pick(3);
        agnes.Play(1);
        var memory = Newtonsoft.Json.JsonConvert.SerializeObject(service.Remember());

        var opened = new GameService(new Orchard(clock), Orchard.Serializer, clock);
        opened.Recall(Newtonsoft.Json.JsonConvert.DeserializeObject<ServiceMemory>(memory)!);
        var (later, guild) = (new Device(new Orchard(clock), clock, new DirectTransport(opened)).Join(agnes.Token), new BasicGuildController());
        guild.Initialize(later.Pipeline, end.Token);
        later.Await(guild.LoadAsync(new LoadGroupCommand(martasGuild.SharedModelId)));
        Assert.Equal(("1 Leader, 2 Member", 3), (MembersOf(guild), later.Gardener.Picked.Single()));
        Assert.Empty(opened.Faults);
    }

    [Fact]
    public void PlayersComeAndGo()
    {
        MeetInAGuild();
        marta.Play(1);
        Assert.Equal("1 Leader, 2 Member", MembersOf(martasGuild));
        Assert.Equal("1 Leader, 2 Member", MembersOf(agnesGuild));

        var found = agnes.Await(agnesGuild.DiscoverAsync(new DiscoveryQueryBuilder<BasicGuildDiscoverable>("ByName")));
        Assert.Equal(("BAKERS", 2), (found.Single().SearchName, found.Single().MemberCount));

        Assert.Equal(MembershipResult.Unauthorized, Act(agnes, agnesGuild, new KickFromGroupCommand
        {
            GroupId = agnesGuild.SharedModelId, KickedPlayerId = marta.Pipeline.PublicId,
        }));
        Assert.Equal(MembershipResult.Succeeded, Act(agnes, agnesGuild, new LeaveGroupCommand { GroupId = agnesGuild.SharedModelId }));
        agnes.Await(Unload());
        marta.Play(1);

        Assert.Equal("1 Leader", MembersOf(martasGuild));
        Assert.Null(agnesGuild.SharedModel);
        Assert.Empty(service.Faults);

        async Task<bool> Unload()
        {
            await agnesGuild.UnloadAsync(new UnloadGroupCommand(agnesGuild.SharedModelId));
            return true;
        }
    }

    [Fact]
    public void WhoIsKickedIsTold()
    {
        var notifications = new BasicIntermediaryController();
        notifications.Initialize(agnes.Pipeline, end.Token);
        agnes.Await(notifications.LoadAsync(Guid.Empty));
        MeetInAGuild(notifications.SharedModelId);

        // Both at once: the second waits for the answer to the first.
        var kick = new KickFromGroupCommand { GroupId = martasGuild.SharedModelId, KickedPlayerId = agnes.Pipeline.PublicId };
        var results = marta.Await(Task.WhenAll(martasGuild.ExecuteActionAsync(kick), martasGuild.ExecuteActionAsync(kick)));
        agnes.Until(() => notifications.SharedModel!.MembershipNotifications.Count > 0);

        Assert.Equal([MembershipResult.Succeeded, MembershipResult.NotMember], results);
        var told = Assert.Single(notifications.SharedModel!.MembershipNotifications);
        Assert.Equal((MembershipAction.Kick, marta.Pipeline.PublicId), (told.Action, told.ActorId));
    }

    [Fact]
    public void TheyChat()
    {
        MeetInAGuild();
        for (var number = 1; number <= 5; number++)
            Say(marta, $"{number}");
        marta.Play(1);

        // Live messages and old ones arrive together.
        var chat = agnesGuild.LoadChatAsync(messageCount: 3);
        Say(marta, "6");
        Assert.Equal("3456", string.Concat(agnes.Await(chat).Select(message => message.Message)));
        Say(agnes, "7");
        agnes.Play(1);

        Assert.Equal("34567", string.Concat(agnesGuild.ChatMessages.Select(message => message.Message)));
        Assert.Equal("1234567", string.Concat(martasGuild.ChatMessages.Select(message => message.Message)));
        Assert.Equal(agnes.Pipeline.PublicId, martasGuild.ChatMessages[^1].SenderId);

        agnesGuild.UnloadChat();
        Say(marta, "8");
        marta.Play(1);
        Assert.Empty(agnesGuild.ChatMessages);

        void Say(Device device, string text) => device.Pipeline.ExecuteCommand(
            new SendGuildChatMessageCommand { ChatBrokerId = martasGuild.ChatBrokerId, Message = text });
    }

    [Fact]
    public void ACancelledActionHasNoResult()
    {
        MeetInAGuild();
        PlexaCommandPipeline.Destroy(agnes.Pipeline);
        var leaving = agnesGuild.ExecuteActionAsync(new LeaveGroupCommand { GroupId = agnesGuild.SharedModelId });
        end.Cancel();

        Assert.Equal(MembershipResult.None, marta.Await(leaving));
        Assert.Throws<InvalidOperationException>(() => marta.Await(martasGuild.LoadAsync(new LoadGroupCommand(Guid.NewGuid()))));
    }
}
