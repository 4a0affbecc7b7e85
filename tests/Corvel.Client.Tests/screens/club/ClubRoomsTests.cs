/*
 * Walks through the club rooms of a running game: founding, writing, editing, leaving, and coming
 * back after the club was unloaded or the player sent home. EnterClubRooms starts the game if
 * needed and opens the rooms, and Found creates a club through ClubController and turns to the
 * chat. Tests then act by touches, through the view or through the controller, and play on until
 * the screen or the model shows the effect. The theory on chat lines needs no running game, as it
 * calls the marking method directly.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App.Boot;
using Corvel.Model.Club.ClubMessages;

/// <summary>The club rooms as a player without a game service walks through them.</summary>
public sealed class ClubRoomsTests : IDisposable
{
    /// <summary>
    /// Not started here, since one test has to set the line to a service before the start.
    /// EnterClubRooms starts it for the others.
    /// </summary>
    readonly InstalledGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Asked anew at each use, so that after Quit and Start it comes from the bootstrapper that is
    /// then running.
    /// </summary>
    ClubController Clubs => game.Bootstrapper.IocContainer.GetRequiredSingleton<ClubController>();

    [Fact]
    public void APlayerFoundsAClubTalksInItChangesItAndLeaves()
    {
        EnterClubRooms();
        // Kept for the end of the test, where the form has to suggest this name again and not one
        // that the player has typed.
        var suggested = Field("ClubName").Value;
        Write("ClubName", "");
        Touch("FoundIt");
        AnswerMessage("Club.Create.Error.Title");

        Write("ClubName", "A profane name");
        Touch("FoundIt");
        AnswerMessage("Club.Create.Profane.Title");

        // The name holds a markup tag. The model and, after the restart, the screen have to give
        // it back letter by letter.
        Write("ClubName", "Lamplighters <b>");
        // The second touch comes a second after the first, and the founding must still end in the
        // welcome.
        Touch("FoundIt", "FoundIt");
        AnswerMessage("Club.Create.Welcome.Title");
        Assert.Equal(("Lamplighters <b>", "Club_Badge_Lantern"), (Clubs.SharedModel!.Name, Clubs.SharedModel.Badge));

        Select(ClubViewState.Chat);
        Write("Message", "Good evening.");
        Touch("Send");
        game.Until(() => Shows("Good evening."));
        game.Quit();

        game.Start().Enter();
        EnterClubRooms();
        game.Until(() => Shows("Lamplighters <b>"));
        Select(ClubViewState.Hall);
        Touch("Edit");
        Write("ClubName", "Night owls");
        Touch("KeepIt");
        game.Until(() => Shows("Night owls"));

        Touch("Leave");
        game.Touch("Confirm");
        game.Until(() => !game.Player.IsInClub);
        // Asks for a member's details when the player has already left. This must neither bring
        // the club back nor write an error to the log.
        World.Find<ClubViewController>()!.ViewClubMemberInfo(new());
        game.Until(() => !game.Player.IsInClub && World.FindObject("FoundOne") is not null);
        Touch("FoundOne");
        Assert.Equal(suggested, Field("ClubName").Value);
        Assert.DoesNotContain(game.Log, line => line.Contains("Error", StringComparison.Ordinal));
    }

    [Fact]
    public void WhoeverIsWritingGoesOnWhileOthersSaySomething()
    {
        EnterClubRooms();
        Found();
        var field = Field("Message");
        field.Value = "Has anybody";
        field.Focus();
        // The caret stands amid the text, so a field that was filled again by the incoming line
        // would be noticed even if its text were the same.
        field.Caret = 3;

        Clubs.SendChatMessage("Good evening.", CorvelLanguageCode.en_US);
        game.Until(() => Shows("Good evening."));

        Assert.Equal(("Has anybody", 3, true), (field.Value, field.Caret, field.IsFocused));
    }

    /// <summary>They sit down, end a fight, or get the key.</summary>
    [Fact]
    public void WhoeverReadsOldLinesGoesOnWhileOthersComeAndGo()
    {
        EnterClubRooms();
        Found();
        // Twelve lines give the list something to scroll, and waiting for the last one keeps late
        // arrivals from moving it afterwards.
        for (var line = 1; line <= 12; line++) Clubs.SendChatMessage($"Line {line}", CorvelLanguageCode.en_US);
        game.Until(() => Shows("Line 12"));
        game.Play(1);
        var chat = World.FindObject("Lines")!.InParents<ScrollView>()!;
        // Y 1 is the upper end, where the oldest lines stand.
        chat.NormalizedPosition = new(0, 1);

        var changes = 0;
        // Subscribed only when the lines have arrived, so the one change counted is that of the
        // member's activity.
        Clubs.OnClubChanged += () => changes++;
        Clubs.UpdateClubMemberActivity(game.Player);
        game.Until(() => changes == 1);
        game.Play(1);

        Assert.Equal(1, chat.NormalizedPosition.Y);
    }

    /// <summary>A touch on the button also ends the writing, and Enter does so, too.</summary>
    [Fact]
    public void NothingIsSaidTwiceOrHalf()
    {
        EnterClubRooms();
        Found();
        Field("Message").Focus();
        Write("Message", "One");
        // Both the end of writing and the button can send, and the second touch finds the field
        // already emptied. One message has to come of it all.
        Touch("Send", "Send");
        Field("Message").Focus();
        Write("Message", "Half a");
        // Touching something else also ends the writing, but it must neither send the half line
        // nor drop it from the field.
        Touch("Chat");
        game.Play(1);
        Assert.Equal(["One"], Clubs.ChatMessages.Select(message => message.Message));
        Assert.Equal("Half a", Field("Message").Value);
    }

    [Fact]
    public void WhatWasNotSaidToTheOldNeighboursIsNotForTheNextOnes()
    {
        EnterClubRooms();
        Found();
        Write("Message", "Half a");
        game.GoBack();
        // The old club is left and the new one founded while the rooms are closed, so the draft
        // would have to outlive both to show up again. Each step waits for the one before, because
        // a player has one club at a time.
        Wait(Clubs.LeaveClubAsync(game.Player, game.Player.ClubId));
        Wait(CreateClubAsync());
        EnterClubRooms();
        Select(ClubViewState.Chat);
        Assert.Equal("", Field("Message").Value);
    }

    [Fact]
    public void NoWordOfTheLastVisitStandsAboveAllClubs()
    {
        // This test gets a service behind the line, set before the start so that the game uses it
        // from the beginning.
        game.Line = new DirectTransport(new(new Game(disableAnalytics: true), new JsonSerializer(), game.Clock) { Documents = ShippedDocuments.Read() });
        game.Start().Enter();
        Come();
        Write("NameField", "Lamp");
        game.GoBack();
        Come();
        Assert.Equal("", Field("NameField").Value);

        // Enters without EnterClubRooms, because the player should stand before the list of clubs
        // and needs no mission for it.
        void Come()
        {
            Wait(game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().EnterAsync("ClubState"));
            game.Play(1);
        }
    }

    [Fact]
    public void TheRoomsWaitForAClubThatIsStillOnItsWay()
    {
        EnterClubRooms();
        Found();
        // The player remains a member while the model is taken off the device, which is the state
        // before a club has loaded.
        var leaving = Clubs.UnloadClubAsync(Clubs.SharedModelId);
        game.Until(() => leaving.IsCompleted);
        // Without a model both pages have to put something under Papers instead of failing. Once
        // the club is loaded again, that has to be gone.
        foreach (var page in (ClubViewState[])[ClubViewState.Chat, ClubViewState.Hall])
        {
            Select(page);
            game.Play(1);
            Assert.NotEmpty(World.FindObject("Papers")!.Children);
        }

        var coming = Clubs.LoadClubAsync(game.Player);
        game.Until(() => coming.IsCompleted && Shows("Lamplighters"));
        game.Play(2);
        Assert.Empty(World.FindObject("Papers")!.Children);
        Assert.DoesNotContain(game.Log, line => line.Contains("Error", StringComparison.Ordinal));
    }

    /// <summary>Not over a fight, nor over whatever else lies above the club rooms.</summary>
    [Fact]
    public void WhoeverIsSentHomeHearsItOnComingBack()
    {
        EnterClubRooms();
        Found();
        var screens = game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>();
        var leaving = screens.EnterAsync("TaskListState");
        game.Until(() => leaving.IsCompleted);
        game.SendHome();
        // Three seconds are given to a message that must not come. Without them the check would
        // pass merely by being early.
        game.Play(3);
        Assert.False(PopupController.IsAnyPopupOpen);

        game.GoBack();
        game.Until(() => PopupController.IsPopupOpen("MessagePopup"));
        Assert.NotNull(World.FindObject("FoundOne"));
    }

    /// <summary>Time, sender and text of each line: "t" shows the time, "n" the name.</summary>
    [Theory]
    [InlineData("A0 A10 A20 A30", "tn - - n")]
    [InlineData("A0 A10 B20 B30 B40", "tn - n - n")]
    [InlineData("A0 B30 B90 A91", "tn n tn n")]
    [InlineData("me0 me10 A20 A100", "t - n tn")]
    public void LinesOfOneConversationShareTimeAndName(string said, string expected)
    {
        var me = Guid.NewGuid();
        var people = new Dictionary<string, Guid> { ["me"] = me, ["A"] = Guid.NewGuid(), ["B"] = Guid.NewGuid() };
        var lines = said.Split(' ').Select((line, index) =>
        {
            // Splits a mark such as "A10" into the sender "A" and the second 10, which is added to
            // a common start in milliseconds.
            var who = line.TrimEnd([.. "0123456789"]);
            var message = new ClubChatMessage();
            message.Create(index, people[who], new ClubChatSharedMessage(1_800_000_000_000 + 1000 * long.Parse(line[who.Length..]), "", CorvelLanguageCode.en_US));
            return message;
        }).ToList();

        // The rows show the rules. A pause of 60 seconds, as from B30 to B90, brings a new time,
        // while pauses up to 30 do not. A name comes with a change of sender and on a last line
        // such as A30, but the player's own lines have none.
        ClubViewController.MarkChatMessages(lines, me, new());

        // A line with both flags becomes "tn", and one with neither becomes "-", so that no line
        // is lost in the joined text.
        Assert.Equal(expected, string.Join(' ', lines.Select(line => (line.ShowTimestamp ? "t" : "") + (line.ShowSenderInfo ? "n" : "") is { Length: > 0 } marks ? marks : "-")));
    }

    void EnterClubRooms()
    {
        // An empty log means that the game has not been started. Later calls in the same test keep
        // the running game and only open the rooms again.
        if (game.Log.Count == 0) game.Start().Enter();
        game.OpenMission(3, chapter: 2);
        var change = game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().EnterAsync("ClubState");
        game.Until(() => change.IsCompleted);
        game.Play(2);
    }

    void Found()
    {
        Wait(CreateClubAsync());
        // The page is turned only when the rooms show the new club, as the model can be ready
        // before the view.
        game.Until(() => World.FindObject("Doings") is not null);
        Select(ClubViewState.Chat);
        game.Play(1);
    }

    Task CreateClubAsync() => Clubs.CreateClubAsync(
        game.Player, true, "Lamplighters", "Light", "Club_Badge_Lantern", 2, ProfanityStatus.Clean, ProfanityStatus.Clean, CorvelLanguageCode.en_US);

    /// <summary>
    /// Plays the game on until the task is done and does not look at its result, so a failed task
    /// ends the wait as well.
    /// </summary>
    void Wait(Task work) => game.Until(() => work.IsCompleted);

    /// <summary>
    /// Waits for each object, touches it and plays a second. A name given twice is therefore looked
    /// up anew and touched twice, one second apart.
    /// </summary>
    void Touch(params string[] names)
    {
        foreach (var name in names)
        {
            game.Until(() => World.FindObject(name) is not null);
            game.Touch(name);
            game.Play(1);
        }
    }

    /// <summary>
    /// Takes the key of a text, not the text itself, and looks for its translation on the screen.
    /// It returns only when the popup is closed, so the next call cannot mistake the old message
    /// for a new one.
    /// </summary>
    void AnswerMessage(string title)
    {
        var texts = game.Bootstrapper.IocContainer.GetRequiredSingleton<ILocalizationProvider>();
        game.Until(() => PopupController.IsPopupOpen("MessagePopup"));
        game.Play(1);
        Assert.True(Shows(texts.Get(title)), title);
        Touch("Close");
        game.Until(() => !PopupController.IsPopupOpen("MessagePopup"));
    }

    static void Select(ClubViewState page) => World.Find<ClubViewController>()!.SelectViewState(new() { State = page });

    static InputField Field(string name) => World.FindObject(name)!.Get<InputField>()!;

    /// <summary>
    /// Sets the text without focusing the field. Tests that care about the end of writing focus it
    /// themselves.
    /// </summary>
    static void Write(string field, string text) => Field(field).Value = text;

    /// <summary>
    /// Matches a whole text, not a part of one.
    /// </summary>
    static bool Shows(string text) => World.FindAll<Text>().Exists(shown => shown.Value == text);
}
