/*
 * Installs a German made from the English assets by swapping ASCII letters for their full-width
 * forms, then plays the whole game in it. A plain ASCII word on a screen therefore never went
 * through the translated files, and Widen applied to an English text gives exactly the German one.
 * The constructor writes the files before a test starts the game, and the Start helper then stores
 * German as the player's choice. The tests walk the screens, popups and a battle, change the
 * language in the settings, race two loads of news, and start with a torn table.
 */
namespace Corvel.Client.Tests.UI.Localization;

using System.Text.RegularExpressions;
using Corvel.Client.Tests.App.Boot;
using Corvel.DevTools;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

/// <summary>The game in a language that is made from English on the fly, by letters that English does not have.</summary>
public sealed partial class SecondLanguageTests : IDisposable
{
    /// <summary>
    /// First letters of the two full-width alphabets. Both run in the order of ASCII, so a letter
    /// keeps its distance from A: b lies 1 after a and becomes ｂ.
    /// </summary>
    const char WideA = 'ａ', WideCapitalA = 'Ａ';

    /// <summary>What is called the same in every language: the player's number, what others have made, and a club.</summary>
    static readonly string[] Names = ["Account", "Credit", "Page", "Club/Header/Words/Title"];

    /// <summary>
    /// Made anew for each test, so the files installed by one do not reach another.
    /// </summary>
    readonly InstalledGame game = new();

    public SecondLanguageTests()
    {
        // Each file keeps its name in the German folder, and only the Text members are changed.
        // The Ids must stay as they are, or no key would be found.
        foreach (var file in Directory.EnumerateFiles(Path.Combine(ShippedContent.Folder, "JsonLocalizationData/en-US")))
            game.Install($"content/JsonLocalizationData/de-DE/{Path.GetFileName(file)}", Translate(file, "Text"));
        game.Install("content/NewsItem/de-DE/news.json", Translate(Path.Combine(ShippedContent.Folder, "NewsItem/en-US/news.json"), "Title", "Subtitle", "Content", "ExternalLinkText"));
        // The embedded texts are a flat table of key and text without member names to pick, so all
        // its values are widened.
        var early = JsonConvert.DeserializeObject<Dictionary<string, string>>(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets/EmbeddedLocalization/embedded-en-US.json")))!;
        game.Install("assets/EmbeddedLocalization/embedded-de-DE.json", JsonConvert.SerializeObject(early.ToDictionary(text => text.Key, text => Widen(text.Value))));
    }

    public void Dispose() => game.Dispose();

    /// <summary>A text without its mark was built in code, or stands in a template.</summary>
    [Fact]
    public void NothingStaysBehindInEnglish()
    {
        Start();
        DeveloperTools.Start(["--as", "AllOpen"]);
        // Finds are gathered rather than asserted one by one, so that a single run lists them all,
        // sorted and without repeats.
        var english = new SortedSet<string>(StringComparer.Ordinal);
        game.Until(() => game.State == "MainState");
        // The title must be looked at before Enter leaves it.
        Look("title");
        game.Enter();
        var screens = RunningGame.Services.GetRequiredSingleton<IStateMachine>();
        Assert.Equal("de-DE", RunningGame.Services.GetRequiredSingleton<ILocalizationProvider>().GetCurrentLanguage());
        foreach (var state in SampleData.Screens)
        {
            // Each screen is entered from the story page, so that the one before it does not
            // matter. StoryState itself is then already open, and a screen that refuses this
            // player is passed over.
            Wait(screens.GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("StoryState")));
            if (state != "StoryState" && !TryWait(screens.EnterAsync(state, DataFor(state)))) continue;
            game.Play(2);
            Look(state);
        }
        foreach (var popup in SampleData.Popups)
        {
            Wait(PopupController.ShowPopup(popup, RunningGame.Services, SampleData.MakeFor(popup)));
            game.Play(1);
            Look(popup);
            // Closes whatever is open, also popups that the shown one brought along, so that none
            // is counted under the next name.
            foreach (var open in Popups.Visible) open.Get<PopupController>()!.CancelPopup();
            game.Play(.1);
        }
        // Called for its effect only: it sets up the current mission, which the battle then plays.
        // The returned data are not needed.
        DataFor("MissionDetailsState");
        Wait(screens.GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("CombatState")));
        // The scene exists before it can be played, so this waits until it also takes input.
        game.Until(() => World.Find<BattleSceneSetup>() is { InputLocked: false });
        Look("battle");
        game.Touch("Pause");
        game.Play(.5);
        game.Touch("Flee");
        game.Until(() => game.State == "MissionResultsState");
        game.Play(1);
        Look("results");
        Assert.True(english.Count == 0, string.Join('\n', english));

        void Look(string screen)
        {
            // Tags are taken out first, since their names are ASCII in any language, and so is the
            // word Sample. "<b>Hello</b>" is reported for Hello, while "<b>Ｈｅｌｌｏ</b>" passes.
            foreach (var text in World.FindAll<Text>().Where(text => text.Enabled && Letters().IsMatch(Markup().Replace(text.Value, "").Replace("Sample", ""))))
                if (text.Owner.InParents<IDeveloperView>() is null && !Array.Exists(Names, name => text.Owner.Path.Contains($"/{name}")))
                    english.Add($"{screen}: \"{text.Value}\" at {text.Owner.Path}");
        }
    }

    [Fact]
    public void APlayerChoosesAnotherLanguageInTheSettings()
    {
        Start();
        game.Enter();
        var texts = game.Bootstrapper.IocContainer.GetRequiredSingleton<ILocalizationProvider>();
        game.OpenMission(3);
        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("Journey", "StoryState");
        // Taken while the game speaks German, to be compared later with the widened English.
        var (title, wireless, news) = (Title(), Wireless(), News());
        // Without this, two empty lists would pass the comparison of the news below.
        Assert.NotEmpty(news);
        TouchAndWait("Settings", "Settings");
        TouchAndWait("Language", "LanguageSelection");
        World.FindAll<DataContext>().First(row => row.ViewModelInstance is LanguageSettingsViewModel { LanguageCode: "en-US" }).Get<Button>()!.Click();
        TouchAndWait("Change", "LanguageConfirmation");
        // Cancel must leave both the texts and the open selection as they were, so that Change can
        // be touched again.
        game.Touch("Cancel");
        game.Until(() => !PopupController.IsPopupOpen("LanguageConfirmation"));
        Assert.Equal("de-DE", texts.GetCurrentLanguage());

        TouchAndWait("Change", "LanguageConfirmation");
        game.Touch("Confirm");
        game.Until(() => !PopupController.IsPopupOpen("LanguageSelection", "LanguageConfirmation"));
        game.GoBack();
        // The old German must equal the new English once that is widened. This shows that the same
        // texts are on the page in the other language, without spelling them out here.
        Assert.Equal((title, wireless, "en-US"), (Widen(Title()), Widen(Wireless()), texts.GetCurrentLanguage()));
        Assert.Equal(news, News().Select(Widen));
        game.AssertIsWell();

        game.Quit();
        // Started through the game and not through the helper, which would write German over the
        // choice that has to survive the restart.
        game.Start().Enter();
        Assert.Equal(title, Widen(Title()));

        List<string> News() => [.. game.Bootstrapper.IocContainer.GetRequiredSingleton<NewsPaper>().GetShownNews().Select(news => news.Title!)];

        static string Title() => World.FindObject("Journey")!.InChildren<Text>()!.Value;

        static string Wireless() => World.Find<ResourceGeneratorNotificationBehaviour>()!.Text!.Value;

        void TouchAndWait(string button, string popup)
        {
            game.Touch(button);
            game.UntilSeen(popup);
        }
    }

    /// <summary>The German news arrive when the game speaks English again.</summary>
    [Fact]
    public void TheNewsAreInTheLanguageThatWasChosenLast()
    {
        game.Start().Enter();
        var paper = game.Bootstrapper.IocContainer.GetRequiredSingleton<NewsPaper>();
        // German is asked for first and English last, and both loads run at once. Whichever ends
        // first, the last request must decide what is shown.
        var changes = Task.WhenAll(paper.LoadAsync("de-DE", default), paper.LoadAsync("en-US", default));
        game.Until(() => changes.IsCompleted);
        // Plain letters can only come from the English title.
        Assert.Matches("[A-Za-z]", paper.GetShownNews().First().Title!);
    }

    [Fact]
    public void TornTextsDoNotKeepTheGameFromStarting()
    {
        // Writes over the good table that the constructor installed, so it has to come before the
        // start.
        game.Install("content/JsonLocalizationData/de-DE/common.json", "{ torn");
        Start();
        game.Enter();
        Assert.Matches("[A-Za-z]", World.FindObject("Journey")!.InChildren<Text>()!.Value);
        // The fall back to English is for this run only: the player's choice must not be
        // overwritten by it.
        Assert.Equal("de-DE", Prefs.GetString("Profile.Generic.Language"));
        Assert.Contains(game.Log, line => line.StartsWith("Error: The game speaks English", StringComparison.Ordinal));
    }

    /// <summary>The player has chosen the language before.</summary>
    void Start()
    {
        // The choice is stored before the caller plays on to the title, in time for the game to
        // pick its language.
        game.Start();
        Prefs.SetString("Profile.Generic.Language", "de-DE");
    }

    /// <summary>What some screens are about.</summary>
    object? DataFor(string state)
    {
        // Gives null for a screen that needs no data. The mission screens also change the player's
        // story progress through the pipeline, so a call is more than a lookup.
        var player = game.Player;
        if (state == "TokenEventState")
            return RunningGame.Content.GetEventData().GetTokenEventWithId("Regatta2027_Tokens");
        if (state.StartsWith("Character", StringComparison.Ordinal)) return player.MainInventory.Characters.First();
        if (state is not ("MissionDetailsState" or "TeamSelectionState")) return null;
        RunningGame.Pipeline.ExecuteCommand(new InitializeCurrentStoryMissionCommand(player.CurrentMission, player.StoryProgressModel, player));
        return new MissionInitializationData(player.CurrentMission, player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey), player.MainInventory, opponentName: null);
    }

    /// <summary>Some screens are closed to this player.</summary>
    bool TryWait(Task change)
    {
        // A failed or cancelled change gives false and its exception is not thrown. Wait is for
        // changes that must succeed.
        game.Until(() => change.IsCompleted);
        return change.IsCompletedSuccessfully;
    }

    void Wait(Task change)
    {
        game.Until(() => change.IsCompleted);
        // Throws the change's own exception, so that a failure shows its cause.
        change.GetAwaiter().GetResult();
    }

    /// <summary>
    /// Widens the text values of the named members at any depth. With "Text" given, {"Id":
    /// "Craft.R", "Text": "Ember"} keeps its Id and gets a wide Ember.
    /// </summary>
    static string Translate(string file, params string[] members)
    {
        var written = JToken.Parse(File.ReadAllText(file));
        // The matches are put into a list before the first of them is changed.
        foreach (var text in written.SelectTokens("$..*").OfType<JValue>().Where(value => value.Parent is JProperty property && members.Contains(property.Name)).ToList())
            text.Value = Widen((string)text!);
        return written.ToString();
    }

    /// <summary>Leaves places and markup as they are.</summary>
    static string Widen(string text) => PlaceOrWord().Replace(text, part => part.Value[0] is '{' or '<' or '\\' ? part.Value : string.Concat(part.Value.Select(letter => letter switch
    {
        >= 'a' and <= 'z' => (char)(letter - 'a' + WideA),
        >= 'A' and <= 'Z' => (char)(letter - 'A' + WideCapitalA),
        _ => letter,
    })));

    /// <summary>
    /// Places, tags and a written \n come before words in the pattern, so they are matched whole
    /// and left alone. In "Hi {name}\nyou" only Hi and you are widened. If words came first, the
    /// places would still match from their brace, but the order keeps the intent plain.
    /// </summary>
    [GeneratedRegex(@"\{[^}]*\}|<[^>]*>|\\n|[A-Za-z]+")]
    private static partial Regex PlaceOrWord();

    /// <summary>
    /// A letter on its own does not count as English, so "x3" passes and "ok" does not.
    /// </summary>
    [GeneratedRegex("[A-Za-z]{2,}")]
    private static partial Regex Letters();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Markup();
}
