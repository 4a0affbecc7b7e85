/*
 * Walks an installed game along the lines of a script and compares the music that begins on the
 * way with the script itself. Go carries out one step and, where a state has to be reached, waits
 * for it; the Ear component meanwhile notes the pieces in each late update. All lines run in one
 * game, one after the other, so each starts where the last one ended, with the music that was then
 * playing. Changing or moving a line can therefore alter what the next one hears.
 */
namespace Corvel.Client.Tests.UI.Audio;

using Corvel.Client.Tests.App.Boot;
using Corvel.Client.Tests.Battle;
using Corvel.DevTools;

public sealed class WaysOfMusicTests
{
    /// <summary>
    /// Where a player goes, without waiting for any tune to end, and what begins to be heard until 20 seconds later. "-" is silence.
    /// </summary>
    const string Ways = """
        Story Lose StoryState RosterState: HomeMusic, BattleMusic, BattleMusic_Defeat, HomeMusic
        Story Win StoryState Market: BattleMusic, BattleMusic_Victory, MarketMusic
        Story Lose Again CombatState: HomeMusic, BattleMusic, BattleMusic_Defeat, BattleMusic
        Lose: BattleMusic_Defeat, HomeMusic
        Again: 
        CombatState Flee: BattleMusic, HomeMusic
        DruskState Lab Win DruskState: LabMusic, BattleMusic_Victory, LabMusic
        Portal Win PortalState: BattleMusic, BattleMusic_Victory, PortalMusic
        Adventure Win AdventureState: MoorMusic, BattleMusic, BattleMusic_Victory, MoorMusic
        StoryState Film Skip: HomeMusic, NewsreelMusic, HomeMusic
        Film Skip Film: NewsreelMusic, HomeMusic, NewsreelMusic, HomeMusic
        Story Reload: BattleMusic, -
        """;

    [Fact]
    public void EveryPlaceHasItsMusicAndNoTwoPiecesAreHeardAtOnce()
    {
        using var game = new InstalledGame().Start();
        game.EnterQuietly();
        var pipeline = game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>();
        PreparedPlayer.Find("4-3").Prepare(pipeline, game.Player, pipeline.ContentManager!);
        var ear = SceneObject.Create("Ear").Add<Ear>();
        // Steps change scenes, and the ear with its notes has to outlive them.
        ear.Owner.SurviveSceneLoads();

        // Only the part before the colon is input; the rest is built anew and compared as one
        // text. A way on which nothing begins yields "Again: ", so the space at the end of that
        // line matters.
        Assert.Equal(Ways, string.Join('\n', Ways.Split('\n').Select(line => line.Split(':')[0]).Select(way => $"{way}: {Listen(way)}")));
        game.AssertIsWell();

        string Listen(string way)
        {
            // The notes are cleared, but not what the ear knows to be sounding. A piece that
            // simply goes on from the last way is not noted again.
            ear.Heard.Clear();
            foreach (var step in way.Split(' ')) Go(game, step);
            game.Play(20);
            return string.Join(", ", ear.Heard);
        }
    }

    static void Go(InstalledGame game, string step)
    {
        var services = game.Bootstrapper.IocContainer;
        switch (step)
        {
            case "Story" or "Lab" or "Portal" or "Adventure":
                // These steps must be spelled like the members of GameplayMode.
                NextFight.Prepare(game, Enum.Parse<GameplayMode>(step));
                NextFight.Go(game, "CombatState");
                break;
            case "Win" or "Lose" or "Flee":
                // The battle must accept input first; three more seconds let its music be heard
                // before the end.
                game.Until(() => World.Find<BattleSceneSetup>() is { InputLocked: false });
                game.Play(3);
                var end = step switch { "Win" => EndCondition.Victory, "Lose" => EndCondition.Defeat, _ => EndCondition.Flee };
                World.Find<TurnOperationsClient>()!.EndBattle(new EndBattleCommand(game.Player, end));
                game.Until(() => game.State.EndsWith("ResultsState", StringComparison.Ordinal));
                break;
            case "Again":
                // Needs the results screen, so this step has to follow the end of a battle.
                World.Find<MissionResultsViewController>()!.Retry(new()).Forget();
                game.Until(() => game.State == "TeamSelectionState");
                break;
            case "Market": game.Touch(step); break;
            case "Film":
                services.GetRequiredSingleton<VideoPlayerBehavior>().PlayVideoWithAddressableAssetAsync("Videos/TenOClock", default).Forget();
                game.Play(3);
                break;
            case "Skip":
                services.GetRequiredSingleton<VideoPlayerBehavior>().StopVideo();
                game.Play(.1);
                break;
            case "Reload":
                game.Play(3);
                game.Bootstrapper.ReloadGameAsync().Forget();
                game.Until(() => game.State == "MainState");
                break;
            // Any other word is taken as the name of a state to go to.
            default: NextFight.Go(game, step); break;
        }
    }

    /// <summary>Notes each piece when it begins, and one that lies over another for longer than the other takes to fade.</summary>
    sealed class Ear : Component
    {
        const float LongestFade = 1.1f;

        List<object> sounding = [];
        float together;

        public List<string> Heard { get; } = [];

        protected override void OnLateUpdate()
        {
            // Without an audio manager nothing is updated, so what was sounding before is compared
            // with the first frame that has one again.
            if (World.Find<AudioManager>() is not { Music: { } music, Events: { } events }) return;
            // A muted track counts as not sounding. So a film replaces the home music, which is
            // noted anew once the film is skipped.
            var isMuted = World.Current.Audio.FindGroup("VolumeMusic")!.Volume <= AudioGroup.Silence;
            // Tracks count once they have an intensity and are not silent. The three named tunes
            // are played as events and are picked out by id, or effects would be noted as well.
            List<object> now =
            [
                .. music.PlayingTracks.Where(track => !isMuted && track is { Intensity: not null, IsSilent: false }),
                .. events.PlayingEvents.Where(playing => playing.DefinitionId is "BattleMusic_Victory" or "BattleMusic_Defeat" or "NewsreelMusic"),
            ];
            var begun = now.Except(sounding).ToList();
            Heard.AddRange(begun.Select(NameOf));
            // Silence is noted when the last piece stops, not in each silent frame.
            if (now.Count == 0 && sounding.Count > 0) Heard.Add("-");

            var before = together;
            // Adds up the time in which several pieces sound, and starts over when one begins or
            // only one is left.
            together = now.Count > 1 && begun.Count == 0 ? together + Time.UnscaledDelta : 0;
            // Noted just once, on crossing the limit: with frames of .5 the sum goes 0, .5, 1, 1.5
            // and the note falls at 1.5. No line of the script has an "over", so such a note fails
            // the test.
            if (together > LongestFade && before <= LongestFade) Heard.Add(string.Join(" over ", now.Select(NameOf)));
            sounding = now;
        }

        static string NameOf(object piece) => piece is RuntimeMusicTrack track ? track.DefinitionId : ((RuntimeAudioEvent)piece).DefinitionId;
    }
}
