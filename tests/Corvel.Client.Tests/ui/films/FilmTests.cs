/*
 * Plays a two-second film through the cinema's VideoPlayerBehavior and checks how it ends, what it
 * blocks meanwhile and what it leaves behind. The constructor writes the film's files into a
 * temporary folder, registers the services and injects them into the cinema. The tests then start
 * a film, wait until its object appears and move time on by hand with Loop.Step. Music, command
 * filters and the Skip button are the shared state that must be restored.
 */
namespace Corvel.Client.Tests.UI.Films;

/// <summary>Each film leaves the game as it was, however it ends.</summary>
public sealed class FilmTests : IDisposable
{
    readonly ScreenWorld screens = new();
    readonly DirectoryInfo films = Directory.CreateTempSubdirectory();
    readonly CompoundClientCommandFilter filters = [];
    readonly PlatformMenu menu = new();
    readonly VideoPlayerBehavior cinema;

    public FilmTests()
    {
        screens.Join();
        File.WriteAllText(Path.Combine(films.FullName, "Reel.xml"), """<AnimatorController><States><Item name="Reel" clip="ReelClip" /></States></AnimatorController>""");
        // The length of 2 is what the expected seconds below rest on, and the scale of 3 tells the
        // clip's picture from the template's.
        File.WriteAllText(Path.Combine(films.FullName, "ReelClip.xml"), """<AnimationClip length="2"><Tracks><Item setting="scale" curve="0:3:0:0 2:3:0:0" /></Tracks></AnimationClip>""");
        File.WriteAllText(Path.Combine(films.FullName, "Lamps.xml"), """<Object name="Lamps" anchor="stretch"><Animator controller="Reel" /></Object>""");
        // Put at the front, before the locators that are already there.
        Engine.Assets.Locators.Insert(0, new AssetFolder(films.FullName));
        var sound = SceneObject.Create("Sound").Add<AudioManager>();
        sound.Init(Resources.Load<AudioConfigurationData>("sounds/Mixer")!);
        screens.Services.RegisterSingleton<IAddressableResourceService>(new AddressableResourceService()).RegisterSingleton(sound)
            .RegisterSingleton<IClientCommandFilter>(filters).RegisterSingleton<ILumoraManager>(menu);
        cinema = Resources.Load<SceneObject>("ui/Cinema")!.Copy().Get<VideoPlayerBehavior>()!;
        // Comes last, because the services it hands over must be registered by then.
        screens.Services.Inject(cinema);
    }

    public void Dispose()
    {
        // The world goes before the folder it loads from is deleted.
        screens.Dispose();
        films.Delete(recursive: true);
    }

    /// <summary>
    /// One touch on Skip changes nothing and the film runs its 2 seconds; the second ends it at
    /// once. A cancelled token also ends it at once, but leaves the task cancelled instead of
    /// completed.
    /// </summary>
    [Theory]
    [InlineData("", 2)]
    [InlineData("Skip Skip", 0)]
    [InlineData("Skip", 2)]
    [InlineData("Cancel", 0)]
    public void AFilmEndsWithItsClipOrAtTheSecondTouch(string touches, float expectedSeconds)
    {
        using var cancellation = new CancellationTokenSource();
        var film = cinema.PlayVideoWithAddressableAssetAsync("Lamps", cancellation.Token);
        // Refused while the first is still on its way, too.
        Assert.IsType<InvalidOperationException>(cinema.PlayVideoWithAddressableAssetAsync("Lamps", default).Exception?.InnerException);
        // The film is loaded asynchronously, so its object is not there right after the call.
        ScreenWorld.Until(() => World.FindObject("Lamps") is not null);
        // The first picture is that of the clip, not of the template.
        Assert.Equal(3, World.FindObject("Lamps")!.LocalScale.X);
        Assert.True(IsMusicMuted);
        // Null means that the command is held back: the back command must do nothing during a
        // film.
        Assert.Null(filters.FilterClientCommand(new BackClientCommand()));

        foreach (var touch in touches.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (touch == "Cancel") cancellation.Cancel();
            else World.FindObject("Skip")!.Get<Button>()!.Click();
        }
        var seconds = 0f;
        // Time passes only through these steps, so seconds counts game time from the touches on.
        // The film must end by itself, or the loop runs on.
        for (; !film.IsCompleted; seconds += .1f) Loop.Step(.1f);

        // The margin of .3 allows for three steps of .1, since the film may start or end between
        // steps.
        Assert.InRange(seconds, expectedSeconds - .3f, expectedSeconds + .3f);
        Assert.Equal(touches == "Cancel", film.IsCanceled);
        // Holds for each kind of ending: music audible, no filter left, Skip button gone.
        Assert.Equal((false, 0, null), (IsMusicMuted, filters.Count, World.FindObject("Skip")));
    }

    [Fact]
    public void AFilmWaitsWhileItIsNotSeen()
    {
        var film = cinema.PlayVideoWithAddressableAssetAsync("Lamps", default);
        ScreenWorld.Until(() => World.FindObject("Lamps") is not null);
        menu.IsUiVisible = true;
        // Five seconds are more than twice the clip's length, so the film would be over if the
        // menu did not stop it.
        Play(5);
        World.Current.TellAll(AppEvent.Paused);
        World.Current.TellAll(AppEvent.Resumed);
        Play(5); // the window is back, the menu still there
        Assert.False(film.IsCompleted);
        menu.IsUiVisible = false;
        // The full length and the same margin of .3: no time may have counted while the menu was
        // open.
        Play(2.3f);
        Assert.True(film.IsCompletedSuccessfully);
    }

    static void Play(float seconds)
    {
        for (; seconds > 0; seconds -= .1f) Loop.Step(.1f);
    }

    /// <summary>
    /// Judged by the volume of the music group itself, so it holds however the film mutes it.
    /// </summary>
    static bool IsMusicMuted => World.Current.Audio.Groups.First(group => group.Name == "VolumeMusic").Volume <= AudioGroup.Silence;

    /// <summary>
    /// Only IsUiVisible matters here, and the tests set it by hand. Reading Profile throws, so a
    /// film that asked for it would fail.
    /// </summary>
    sealed class PlatformMenu : ILumoraManager
    {
        public bool IsUiVisible { get; set; }

        public ILumoraProfile Profile => throw new NotSupportedException();

        public bool IsAccessButtonVisible => false;

        public void ReportLanguageSelection(string language) { }

        public void ShowAccessButton() { }

        public void HideAccessButton() { }

        public void Initialize() { }

        public void Dispose() { }
    }
}
