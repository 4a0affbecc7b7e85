namespace Corvel.Client.Tests.App.Boot;

using System.Text;
using Newtonsoft.Json.Linq;

/// <summary>New art on its way from a game service to a player.</summary>
public sealed class ParcelTests : IDisposable
{
    static readonly byte[] s_picture = Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAQAAAADCAMAAACDKl70AAAAA1BMVEUAAACnej3aAAAAC0lEQVQI12NgQAEAAA8AAS0uh5oAAAAASUVORK5CYII=");

    readonly Dictionary<string, byte[]> files = [];
    readonly FileServer server;
    readonly InstalledGame game = new();
    readonly GameService service;
    readonly string now, later;

    public ParcelTests()
    {
        server = new(files);
        service = new(new Game(disableAnalytics: true), new JsonSerializer(), game.Clock) { Documents = ShippedDocuments.Read(), ContentAddress = server.Address + "/" };
        game.Line = new DirectTransport(service);
        game.Install("assets/BuildConfigurationData.xml", File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets/BuildConfigurationData.xml"))
            .Replace("<CustomRuntimeSettings>", """<CustomRuntimeSettings><Item Name="UpdateAddressables.UseRemoteAddressables" Value="true" />"""));

        var publisher = new ParcelPublisher();
        now = "/" + publisher.Add("Barge", new Dictionary<string, byte[]> { ["banners/Barge.png"] = s_picture });
        later = "/" + publisher.Add("Train", new Dictionary<string, byte[]> { ["banners/Train.png"] = s_picture });
        publisher.Finish(service.Documents);
        foreach (var (path, file) in publisher.Files) files["/" + path] = file;
        service.Documents["JsonGameData"] = DocumentFolder.Join([JObject.Parse(Encoding.UTF8.GetString(service.Documents["JsonGameData"])), JObject.Parse("""
            {"AddressableBundleLoadDefinition": [
              {"Id": "Now", "BundleId": "Barge", "AssetLoadRule": "Player.ChapterProgress >= 1"},
              {"Id": "Later", "BundleId": "Train", "AssetLoadRule": "Player.ChapterProgress >= 2", "RequireAssetLoadRule": "Player.ChapterProgress >= 2", "RuleEvent": "ChangeState", "RuleTags": "RosterState"},
              {"Id": "Never", "BundleId": "Lost", "AssetLoadRule": "Player.ChapterProgress >= 1"}
            ]}
            """)]);
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    int Fetched(string path) => server.Requests.Count(request => request == path);

    void Play()
    {
        game.Until(() => game.State == "MainState" && !PopupController.TransitionActive);
        game.Play(1);
        game.Touch("Play");
    }

    /// <summary>Answers the question, or reads the page, that comes next.</summary>
    void Press(string popup, string button)
    {
        game.Until(() => PopupController.IsPopupOpen(popup));
        game.Play(1);
        game.Touch(button);
        game.Until(() => !PopupController.IsPopupOpen(popup));
    }

    bool Shows(string address)
    {
        var picture = Engine.Assets.LoadAsync<Sprite>(address);
        game.Until(() => picture.IsDone);
        var isThere = picture.Result is not null;
        picture.Release();
        return isThere;
    }

    [Fact]
    public void WhatThePlayerNeedsIsFetchedBeforePlayStarts()
    {
        const string List = "AddressablesItemV2/Parcels";
        var (sound, list) = (files[now], service.Documents[List]);
        game.Start();
        Fail(() => files.Remove(now));
        Fail(() => files[now] = [.. sound[..^9], .. new byte[9]]);
        Fail(() => service.Documents[List] = Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(list).Replace("brox://Barge", "brox://Boat")));
        (files[now], service.Documents[List]) = (sound, list);

        // Not now: the title page comes again, as after an error.
        Play();
        game.Until(() => PopupController.IsPopupOpen("ConfirmAssetDownload"));
        game.Play(1);
        game.GoBack();

        Play();
        Press("ConfirmAssetDownload", "Confirm");
        game.Until(() => game.State == "StoryState");
        Assert.True(Shows("banners/Barge"));
        Assert.Equal((3, 0), (Fetched(now), Fetched(later)));

        game.Quit();
        game.Start().Enter();
        Assert.True(Shows("banners/Barge"));
        Assert.Equal(3, Fetched(now));
        Assert.Empty(service.Faults);

        // The page waits for the player; nothing begins anew behind it.
        void Fail(Action disturb)
        {
            disturb();
            Play();
            Press("ConfirmAssetDownload", "Confirm");
            game.Until(() => PopupController.IsPopupOpen("FormattedError"));
            game.Play(5);
            Press("FormattedError", "TryAgain");
        }
    }

    [Fact]
    public void WhatThePlayerComesToNeedArrivesWithANewStart()
    {
        game.Start();
        Play();
        Press("ConfirmAssetDownload", "Confirm");
        game.Until(() => game.State == "StoryState");
        game.Play(3);
        game.TouchUntil("Heroes", "RosterState");
        Assert.False(PopupController.IsAnyPopupOpen);
        game.TouchUntil("Journey", "StoryState");

        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new ReachMissionCommand(game.Player, 2, 1));
        game.TouchUntil("Heroes", "RosterState");
        Press("ContentLoad_PromptRestart", "Restart");
        Play();
        Press("ConfirmAssetDownload", "Confirm");
        game.Until(() => game.State == "StoryState");
        Assert.Equal((1, 1), (Fetched(now), Fetched(later)));
        Assert.Equal(2, game.Player.StoryProgressModel.DefaultDifficultyProgress.CurrentChapterNumber);
    }
}
