namespace Corvel.Client.Tests.Screens.Settings;

using Corvel.Client.Tests.App.Boot;
using Corvel.DevTools;
using Newtonsoft.Json.Linq;

/// <summary>The cog beside the map, touched in the whole game.</summary>
public sealed class SettingsTests : IDisposable
{
    readonly InstalledGame game = new();
    readonly List<string> visited = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void SwitchesStayAsTheyAreLeftAndNoDoorLeadsNowhere()
    {
        game.Start().Enter();
        TouchAndWait("Settings", "Settings");
        Assert.Equal((true, true), (SoundSettingsHelper.MusicEnabled, SoundSettingsHelper.SfxEnabled));
        Find("Music")!.Click();
        Assert.Equal((false, true), (SoundSettingsHelper.MusicEnabled, SoundSettingsHelper.SfxEnabled));
        Assert.False(Find("Music")!.Owner.Find("On")!.ActiveInTree);
        Find("Account")!.Click();
        Assert.Equal(game.Player.PlayerDetails.PlayerToken, Clipboard.Text);
        Assert.All(["Community", "Survey"], door => Assert.Null(Find(door)));
        TouchAndWait("Read", "Credits");
        game.GoBack();
        game.GoBack();
        Assert.False(PopupController.IsAnyPopupOpen);
        game.AssertIsWell();
    }

    [Fact]
    public void TheFaceThatIsTakenWalksTheRoadTheNextDayToo()
    {
        game.Start().Enter();
        OpenFaces();
        Assert.EndsWith("[BramTolliver]", Marked());
        World.FindAll<DataContext>().Single(face => face.ViewModelInstance is SelectableAvatar { Avatar: "UI_CharacterPortraits[EdieSpark]" }).Get<Button>()!.Click();
        game.Touch("Take");
        game.Until(IsOnTheRoad);
        game.Quit();
        game.Start().Enter();
        game.Until(IsOnTheRoad);
        OpenFaces();
        Assert.EndsWith("[EdieSpark]", Marked());
        game.GoBack();
        Assert.True(PopupController.IsPopupOpen("Settings"));
        Assert.Null(Find("Take"));

        void OpenFaces()
        {
            TouchAndWait("Settings", "Settings");
            game.Until(() => Find("Profile") is not null);
            game.Touch("Profile");
            game.Until(() => Find("Take") is not null);
        }

        static bool IsOnTheRoad() => World.FindObject("Leader")!.Get<Image>()!.Sprite!.Name.Contains("EdieSpark", StringComparison.Ordinal);

        static string Marked() => World.FindAll<DataContext>().Select(face => face.ViewModelInstance).OfType<SelectableAvatar>().Single(face => face.IsSelected).Avatar;
    }

    [Fact]
    public void PagesWithAnAddressCanBeVisited()
    {
        SetAddresses(("ExternalLinks.Community.Reddit", "https://brenmoor.example/neighbours"), ("ExternalLinks.Survey", "https://brenmoor.example/survey?player={0}"));
        game.Start();
        World.Current.OpenWebPage = visited.Add;
        game.Enter();
        Assert.True(HasNews());
        TouchAndWait("Settings", "Settings");
        TouchAndWait("Community", "CommunityPopup");
        game.Touch("Page");
        TouchAndWait("Close", "Settings");
        game.Until(() => !PopupController.IsPopupOpen("CommunityPopup"));
        TouchAndWait("Survey", "SurveyLink");
        game.Touch("Answer");
        game.Until(() => !PopupController.IsPopupOpen("SurveyLink"));
        Assert.Equal(["https://brenmoor.example/neighbours", $"https://brenmoor.example/survey?player={game.Bootstrapper.IocContainer.GetRequiredSingleton<CommandPipeline>().PublicId}"], visited);
        game.GoBack();
        Assert.False(HasNews());
    }

    /// <summary>Until the page was visited.</summary>
    [Fact]
    public void WhoHasReadTheLastChapterIsAskedHowItWas()
    {
        SetAddresses(("ExternalLinks.Survey", "https://brenmoor.example/survey"));
        game.Start();
        DeveloperTools.Start(["--as", "StoryDone"]);
        World.Current.OpenWebPage = visited.Add;
        game.Enter();
        game.UntilSeen("SurveyLink");
        game.Touch("Answer");
        game.Until(() => !PopupController.IsPopupOpen("SurveyLink"));
        Assert.Single(visited);
        Assert.False(SurveyLinkPopupController.ShouldShowNotification());
    }

    /// <summary>However the question is answered.</summary>
    [Theory]
    [InlineData("Tell", 1)]
    [InlineData("NotNow", 0)]
    public void AfterTwoChaptersPlayersAreAskedOnceWhetherTheyLikeItHere(string answer, int visits)
    {
        SetAddresses(("ExternalLinks.Store.Android", "https://brenmoor.example/store"));
        game.Start();
        World.Current.OpenWebPage = visited.Add;
        game.Enter();
        ComeBackToTheMap();
        Assert.False(PopupController.IsAnyPopupOpen);
        game.OpenMission(1, chapter: 3);
        ComeBackToTheMap();
        Assert.True(PopupController.IsPopupOpen("AppRater"));
        game.Touch(answer);
        game.Until(() => !PopupController.IsPopupOpen("AppRater"));
        Assert.Equal(visits, visited.Count);
        game.Quit();
        game.Start().Enter();
        ComeBackToTheMap();
        Assert.False(PopupController.IsAnyPopupOpen);
    }

    [Fact]
    public void NobodyIsAskedWhereThereIsNoPageForTheAnswer()
    {
        game.Start().Enter();
        game.OpenMission(1, chapter: 3);
        ComeBackToTheMap();
        Assert.False(PopupController.IsAnyPopupOpen);
    }

    /// <summary>Those that a release contains. A family of packages is credited once, by the beginning of its names.</summary>
    [Fact]
    public void EveryPackageIsCreditedWithALicenceToRead()
    {
        using var world = new World();
        KnownTypes.Register(typeof(Credits).Assembly);
        var credits = Resources.Load<Credits>("credits/Credits")!;
        var works = credits.Fonts.Concat(credits.Libraries).ToList();
        Assert.All(works, work => Assert.NotNull(Resources.Load<string>($"credits/{work.Licence}")));
        Assert.All(FindPackages(), package => Assert.Contains(works, work => $"{package}.".StartsWith($"{work.Name}.", StringComparison.Ordinal)));
    }

    static Button? Find(string name) => World.FindAll<Button>().FirstOrDefault(button => button.Owner.Name == name);

    static bool HasNews() => Find("Settings")!.Owner.Find("News")!.ActiveInTree;

    static IEnumerable<string> FindPackages()
    {
        var packages = JObject.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Corvel.Client.Tests.deps.json")))["targets"]!.First!.First!
            .Cast<JProperty>().ToDictionary(package => package.Name.Split('/')[0], package => package.Value["dependencies"]?.Cast<JProperty>().Select(needed => needed.Name).ToList() ?? []);
        var found = new HashSet<string>();
        Follow("Corvel.Client");
        return found.Where(name => !name.StartsWith("Corvel", StringComparison.Ordinal));

        void Follow(string name)
        {
            if (found.Add(name)) packages[name].ForEach(Follow);
        }
    }

    void SetAddresses(params (string Key, string Address)[] pages)
    {
        const string file = "JsonConfigData/screens.json";
        var config = JObject.Parse(File.ReadAllText(Path.Combine(ShippedContent.Folder, file)));
        foreach (var (key, address) in pages) config["ConfigDefinition"]!.Single(setting => (string?)setting["Id"] == key)["StringValue"] = address;
        game.Install($"content/{file}", config.ToString());
    }

    /// <summary>Until the team has walked to its next mission.</summary>
    void ComeBackToTheMap()
    {
        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("Journey", "StoryState");
        game.Play(6);
    }

    void TouchAndWait(string button, string popup)
    {
        game.Touch(button);
        game.UntilSeen(popup);
    }
}
