/*
 * Checks to the sample when parts of a music track follow, replace or overlie each other. Parts
 * are flat lines whose heights add up, and Heard counts from the first sample that sounded, so
 * expected seams are plain multiples of the rate. A test loads tracks into the concert, plays one,
 * listens up to a chosen moment, changes something, and compares the heights after more listening.
 * Fades depend on loop time, which Listen does not pass, so those tests step the loop themselves.
 */
namespace Corvel.Client.Tests.UI.Audio;

using static Orlend.Sdk.Audio.MusicManager;

public sealed class MusicTests : IDisposable
{
    const int Rate = SoundFile.Rate;
    /// <summary>
    /// Bridge is far above the others, so a sum such as 102 can only be Low with Bridge over it.
    /// </summary>
    const int Opening = 1, Low = 2, High = 3, Bridge = 100;

    /// <summary>
    /// xUnit creates the class anew for each test, so no music is carried from one to the next.
    /// </summary>
    readonly Concert concert = new();

    public void Dispose() => concert.Dispose();

    /// <summary>120 beats a minute: a bar is 2 seconds, the opening has one and the others have two.</summary>
    static MusicTrack Track(MusicPart? transition = null) => new()
    {
        DefinitionId = "Battle",
        TransitionPart = transition,
        TrackParts = [Part(Opening, 1, PartIntensity.Start), Part(High, 2, PartIntensity.High), Part(Low, 2, PartIntensity.Low)],
    };

    /// <summary>
    /// The bars fill the clip exactly: two bars at 120 beats are 4 seconds of samples.
    /// </summary>
    static MusicPart Part(int height, int bars, PartIntensity intensity) =>
        new() { Clip = Concert.Line(height, 2 * bars), Tempo = 120, ActiveBars = bars, PartIntensity = intensity };

    /// <summary>What was heard, in samples since the music began.</summary>
    List<(int Sample, int Height)> Heard() => concert.Changes.ConvertAll(change => (change.Sample - concert.Changes[0].Sample, change.Height));

    [Fact]
    public void AfterTheOpeningTheQuietestPartsFollowEachOtherWithoutAGap()
    {
        concert.With(Track()).Manager.Music.Play("Battle");
        // Long enough for the quiet part to meet itself at 6 and 10 seconds. A gap there would be
        // noted as a change to 0.
        concert.Listen(11);
        Assert.Equal([(0, Opening), (2 * Rate, Low)], Heard());
    }

    /// <summary>The battle heats up 2.7 seconds after the beginning, 0.7 into the quiet part.</summary>
    [Theory]
    [InlineData(TransitionType.OnBeat, 3.0)]
    [InlineData(TransitionType.OnBar, 4.0)]
    [InlineData(TransitionType.AtEnd, 6.0)]
    public void IntensityChangesAtItsMomentToTheSample(TransitionType transition, double seconds)
    {
        concert.With(Track()).Manager.Music.Play("Battle");
        concert.Listen(2.75);
        // The quiet part lies between 2 and 6 seconds. From 2.7 the next beat is at 3, the next
        // bar at 4, and the end at 6.
        concert.Manager.Music.SetIntensity("Battle", PartIntensity.High, transition);
        concert.Listen(6);
        Assert.Equal([(0, Opening), (2 * Rate, Low), ((int)(seconds * Rate), High)], Heard());
    }

    [Fact]
    public void AChangeOfMindBeforeTheSeamLeavesNoTrace()
    {
        var track = Track();
        track.TrackParts.Add(Part(4, 2, PartIntensity.Medium));
        concert.With(track).Manager.Music.Play("Battle");
        concert.Listen(2.75);
        concert.Manager.Music.SetIntensity(PartIntensity.High, TransitionType.OnBeat);
        // The later call replaces the waiting one: nothing happens at 3 seconds, where the beat
        // would have been, and height 4 enters on the bar at 4.
        concert.Manager.Music.SetIntensity(PartIntensity.Medium, TransitionType.OnBar);
        concert.Listen(3);
        Assert.Equal([(0, Opening), (2 * Rate, Low), (4 * Rate, 4)], Heard());
    }

    /// <summary>Four seconds of transition do not fit when one second is left, so the change waits for the seam after.</summary>
    [Fact]
    public void ATransitionLiesOverTheSeam()
    {
        concert.With(Track(Part(Bridge, 2, PartIntensity.Any))).Manager.Music.Play("Battle");
        concert.Listen(5);
        concert.Manager.Music.SetIntensity(PartIntensity.High, TransitionType.AtEnd);
        concert.Listen(9);
        // Half of the bridge lies on each side of its seam: 0 to 4 around the seam at 2, and 8 to
        // 12 around the one at 10. The seam at 6 is passed over, since the bridge would have had
        // to begin at 4.
        Assert.Equal(
            [
                (0, Opening + Bridge), (2 * Rate, Low + Bridge), (4 * Rate, Low),
                (8 * Rate, Low + Bridge), (10 * Rate, High + Bridge), (12 * Rate, High),
            ], Heard());
    }

    [Fact]
    public void AnotherTrackJoinsOnTheNextBar()
    {
        var other = new MusicTrack { DefinitionId = "Drums", TrackParts = [Part(Bridge, 1, PartIntensity.Start)] };
        concert.With(Track()).With(other).Manager.Music.Play("Battle");
        concert.Listen(2.75);
        concert.Manager.Music.Play("Drums", timeToPlayingTrack: true);
        concert.Listen(2);
        // The battle's bars begin at even seconds, so drums asked for at about 2.7 enter at 4.
        // Listening stops before their single bar is over.
        Assert.Equal([(0, Opening), (2 * Rate, Low), (4 * Rate, Low + Bridge)], Heard());
    }

    [Fact]
    public void WhatLiesOverAPlaceIsHeardAloneAndThePlacesMusicComesBack()
    {
        AudioComponentBase.AudioManager = concert.Manager;
        // Both parts have the same height, so it does not matter which of them is sounding.
        var market = new MusicTrack { DefinitionId = "Market", TrackParts = [Part(Bridge, 1, PartIntensity.Start), Part(Bridge, 1, PartIntensity.Low)] };
        concert.With(Track()).With(market).Manager.Music.Play("Battle");
        var popup = SceneObject.Create("Popup");
        popup.Add<PlayMusicTrack>().DefinitionId = "Market";
        popup.Get<PlayMusicTrack>()!.OverOtherMusic = true;
        Assert.Equal(Bridge, HeardAfterASecond());
        popup.SetActive(false);
        Assert.Equal(Low, HeardAfterASecond());

        int HeardAfterASecond()
        {
            // Two seconds of loop time let the change between the tracks finish. Only the .1
            // seconds after it are noted in Changes.
            for (var frame = 0; frame < 120; frame++) Loop.Step(1 / 60f);
            concert.Listen(.1);
            return concert.Changes[^1].Height;
        }
    }

    [Fact]
    public void MusicFadesOutAndIsGone()
    {
        concert.With(Track()).Manager.Music.Play("Battle");
        concert.Listen(3);
        concert.Manager.Music.StopAll(immediate: false);
        // A fading track no longer counts as playing but stays in PlayingTracks. Twelve frames, .2
        // seconds, later it has left the list and its scene object is gone too.
        Assert.False(concert.Manager.Music.IsTrackPlaying("Battle"));
        Assert.Single(concert.Manager.Music.PlayingTracks);
        for (var frame = 0; frame < 12; frame++) Loop.Step(1 / 60f);
        Assert.Empty(concert.Manager.Music.PlayingTracks);
        Assert.Null(World.FindObject("Music Track: Battle"));
    }
}
