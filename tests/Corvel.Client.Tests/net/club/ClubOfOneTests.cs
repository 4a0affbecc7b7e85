namespace Corvel.Client.Tests.Net;

/// <summary>Without a game service a club has one member, and everything in it works.</summary>
public sealed class ClubOfOneTests : IDisposable
{
    readonly InstalledGame game = new();

    public void Dispose() => game.Dispose();

    IocContainer Services => game.Bootstrapper.IocContainer;

    ClubController Clubs => Services.GetRequiredSingleton<ClubController>();

    ClubSharedModel Club => Clubs.SharedModel!;

    [Fact]
    public void ItIsFoundedAndChangedAndIsThereAfterARestart()
    {
        Open();
        Found("Lamplighters");
        Say("Good evening.", " Is anybody there? ", "Nobody.");
        game.Until(() => Clubs.ChatMessages.Count == 3);
        Assert.Equal(["Good evening.", "Is anybody there?", "Nobody."], Clubs.ChatMessages.Select(message => message.Message));

        Clubs.UpdateClub("Night owls", "Tea", "Club_Badge_Owl", 3, ProfanityStatus.Clean, ProfanityStatus.Clean, CorvelLanguageCode.en_US);
        game.Until(() => Club.Name == "Night owls");
        Restart();

        Assert.Equal(("Night owls", "Tea", 3, ClubMemberRole.Leader), (Club.Name, Club.Description, Club.RequiredLevel, Club.Members.Single().Role));
        Say("Still nobody.");
        game.Until(() => Clubs.ChatMessages.Count == 1);
        AssertNoErrors();
    }

    /// <summary>What a club gives away is numbered, and must reach the player whatever the clock says.</summary>
    [Fact]
    public void WhoLeavesAndSetsTheClockBackCanComeIn()
    {
        Open();
        Found("Lamplighters");
        var id = Clubs.SharedModelId;
        Finish(Clubs.LeaveClubAsync(game.Player, id));
        Assert.Equal((false, null), (game.Player.IsInClub, Clubs.SharedModel));

        game.Wait(TimeSpan.FromDays(-1));
        Restart();
        Finish(Clubs.LoadAsync(new LoadGroupCommand(id)));
        Assert.Equal(MembershipResult.Succeeded, Finish(Clubs.JoinClubAsync(game.Player, id)));
        Assert.Equal(id, game.Player.ClubId);
        AssertNoErrors();
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("{\"$type\":")]
    public void TheGameGoesOnWithoutAClubThatCannotBeRead(string? text)
    {
        Open();
        Found("Lamplighters");
        var file = Path.Combine(Path.GetDirectoryName(game.SavedPlayer)!, $"{Clubs.SharedModelId}.txt");
        game.Quit();
        Assert.True(File.Exists(file));
        if (text is null) File.Delete(file);
        else File.WriteAllText(file, text);

        game.Start().Enter();
        game.Until(() => !game.Player.IsInClub);
        Assert.Equal(text is not null, File.Exists(file));
        Found("Others");
        Assert.Equal("Others", Club.Name);
    }

    [Fact]
    public void NoNameGetsOutThatTheModerationRefused()
    {
        Open();
        var checker = Services.GetRequiredSingleton<IProfanityChecker>();
        foreach (var name in (string[])[" Lamplighters ", "Terror of the moor"])
            Assert.Equal(ProfanityStatus.Clean, Finish(checker.CheckForProfanityAsync(name, ModerationValueType.Name)));
        var refused = Finish(checker.CheckForProfanityAsync("A profane name", ModerationValueType.Name));
        Assert.Equal(ProfanityStatus.Profane, refused);

        var club = Finish(Clubs.CreateClubAsync(
            game.Player, true, "A profane name", "Tea", "Club_Badge_Owl", 1, refused, ProfanityStatus.Unchecked, CorvelLanguageCode.de_DE));
        Assert.Matches("^Club [0-9a-f]{8}$", club.Name);
        Assert.Equal(("", CorvelLanguageCode.en_US), (club.Description, club.LanguageCode));
    }

    void Open()
    {
        game.Start().Enter();
        game.OpenMission(3, chapter: 2);
        // The device answers one thing after another, and the start has asked for a lot.
        var isDone = false;
        Services.GetRequiredSingleton<CommandPipeline>().ExecuteCommand(new SubscribeInboxCommand(), () => isDone = true);
        game.Until(() => isDone);
    }

    void Restart()
    {
        game.Quit();
        game.Start().Enter();
        if (game.Player.IsInClub) game.Until(() => Clubs.ChatBrokerId != Guid.Empty);
    }

    void Found(string name) => Finish(Clubs.CreateClubAsync(
        game.Player, true, name, "Light", "Club_Badge_Lantern", 2, ProfanityStatus.Clean, ProfanityStatus.Clean, CorvelLanguageCode.en_US));

    void Say(params string[] texts)
    {
        foreach (var text in texts) Clubs.SendChatMessage(text, CorvelLanguageCode.en_US);
    }

    T Finish<T>(Task<T> task)
    {
        game.Until(() => task.IsCompleted);
        return task.Result;
    }

    void Finish(Task task)
    {
        game.Until(() => task.IsCompleted);
        Assert.Null(task.Exception);
    }

    void AssertNoErrors() => Assert.DoesNotContain(game.Log, line => line.Contains("Error", StringComparison.Ordinal));
}
