namespace Corvel.Client.Tests.App.Boot;

using System.Text;

/// <summary>New art on its way to a player.</summary>
public sealed class ParcelTests : IDisposable
{
    const string Picture = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 3"><path d="M0 0h4v3z"/></svg>""";

    readonly Dictionary<string, byte[]> files = [];
    readonly FileServer server;
    readonly InstalledGame game = new();
    readonly string now, later;

    public ParcelTests()
    {
        server = new(files);
        game.Install("assets/BuildConfigurationData.xml", File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets/BuildConfigurationData.xml"))
            .Replace("<CustomRuntimeSettings>", """<CustomRuntimeSettings><Item Name="UpdateAddressables.UseRemoteAddressables" Value="true" />"""));
        var publisher = new ParcelPublisher(server.Address + "/");
        now = "/" + publisher.Add("Barge", new Dictionary<string, byte[]> { ["banners/Barge.svg"] = Encoding.UTF8.GetBytes(Picture) });
        later = "/" + publisher.Add("Train", new Dictionary<string, byte[]> { ["banners/Train.svg"] = Encoding.UTF8.GetBytes(Picture) });
        var documents = new Dictionary<string, byte[]>();
        publisher.Finish(documents);
        foreach (var (path, file) in publisher.Files) files["/" + path] = file;
        foreach (var (path, document) in documents) game.Install("content/" + path, Encoding.UTF8.GetString(document));
        game.Install("content/JsonGameData/parcels.json", """
            {"AddressableBundleLoadDefinition": [
              {"Id": "Now", "BundleId": "Barge", "AssetLoadRule": "Player.ChapterProgress >= 1"},
              {"Id": "Later", "BundleId": "Train", "AssetLoadRule": "Player.ChapterProgress >= 2", "RequireAssetLoadRule": "Player.ChapterProgress >= 2", "RuleEvent": "ChangeState", "RuleTags": "RosterState"},
              {"Id": "Never", "BundleId": "Lost", "AssetLoadRule": "Player.ChapterProgress >= 1"}
            ]}
            """);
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
        return picture.Result is not null;
    }

    [Fact]
    public void WhatThePlayerNeedsIsFetchedBeforePlayStarts()
    {
        var sound = files[now];
        files[now] = [.. sound[..^9], .. new byte[9]];
        game.Start();
        Play();
        Press("ConfirmAssetDownload", "Confirm");
        Press("FormattedError", "TryAgain");

        // Not now: the title page comes again, as after an error.
        Play();
        game.Until(() => PopupController.IsPopupOpen("ConfirmAssetDownload"));
        game.Play(1);
        game.GoBack();

        files[now] = sound;
        Play();
        Press("ConfirmAssetDownload", "Confirm");
        game.Until(() => game.State == "StoryState");
        Assert.True(Shows("banners/Barge"));
        Assert.Equal((2, 0), (Fetched(now), Fetched(later)));

        game.Quit();
        game.Start().Enter();
        Assert.True(Shows("banners/Barge"));
        Assert.Equal(2, Fetched(now));
    }

    [Fact]
    public void WhatThePlayerComesToNeedArrivesWithANewStart()
    {
        game.Start();
        Play();
        Press("ConfirmAssetDownload", "Confirm");
        game.Until(() => game.State == "StoryState");
        game.TouchUntil("Heroes", "RosterState");
        Assert.False(PopupController.IsAnyPopupOpen);
        game.TouchUntil("Journey", "StoryState");

        game.OpenMission(1, chapter: 2);
        game.TouchUntil("Heroes", "RosterState");
        Press("ContentLoad_PromptRestart", "Restart");
        Play();
        Press("ConfirmAssetDownload", "Confirm");
        game.Until(() => game.State == "StoryState");
        Assert.Equal((1, 1), (Fetched(now), Fetched(later)));
        Assert.Equal(2, game.Player.StoryProgressModel.DefaultDifficultyProgress.CurrentChapterNumber);
    }
}
