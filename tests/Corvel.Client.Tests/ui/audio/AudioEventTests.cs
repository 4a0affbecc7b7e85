/*
 * Checks which sounds the audio manager's events let through, by arithmetic instead of by ear. A
 * clip is a flat line of known height and lines sounding together add up, so one number tells what
 * is in the mix. Tests load events through Concert.With, act on Manager.Events, then call Listen,
 * which steps the loop with zero time, renders, and appends to Changes when the left height
 * differs from the last one noted.
 */
namespace Corvel.Client.Tests.UI.Audio;

public sealed class AudioEventTests
{
    /// <summary>
    /// The clip lasts one second and ends without a fade, so a sound's end is a single step in
    /// height. The configure action runs last and may override any of this.
    /// </summary>
    static AudioEvent Event(string name, int height = 1, Action<AudioComponent>? configure = null)
    {
        var component = new AudioComponent { DefinitionId = name, Clip = Concert.Line(height, 1), FadeOut = 0 };
        configure?.Invoke(component);
        return new() { DefinitionId = name, AudioComponents = [component] };
    }

    [Fact]
    public void ASoundIsHeardOnceAMomentAndThreeTimesAtMost()
    {
        // Plays fall at .1, .2, .3, .4 and .5 seconds. The second call of a round adds nothing,
        // and rounds four and five meet three sounds still running. The three end .1 apart, which
        // gives 3, 2, 1, 0.
        using var concert = new Concert().With(Event("Coin"));
        for (var i = 0; i < 5; i++)
        {
            concert.Listen(.1);
            concert.Manager.Events.Play("Coin");
            concert.Manager.Events.Play("Coin");
        }
        concert.Listen(2);
        Assert.Equal([1, 2, 3, 2, 1, 0], concert.Changes.Select(change => change.Height));
        Assert.False(concert.Manager.Events.IsPlaying("Coin"));
    }

    [Theory]
    [InlineData(PoolOverloadMode.Steal, 2 + 4)]
    [InlineData(PoolOverloadMode.Append, 1 + 2 + 4)]
    public void TooManySoundsReplaceTheOldestOrGetMoreRoom(PoolOverloadMode overload, int expected)
    {
        // Heights are powers of two, so a sum names its members: 6 is B and C with A displaced, 7
        // is all three. Half a second of listening stays within the one-second clips.
        using var concert = new Concert(sources: 2, overload).With(Event("A", 1), Event("B", 2), Event("C", 4));
        concert.Listen(.1);
        foreach (var name in (string[])["A", "B", "C"]) concert.Manager.Events.Play(name);
        concert.Listen(.5);
        Assert.Equal(expected, concert.Changes[^1].Height);
    }

    [Fact]
    public void OneOfSeveralIsStoppedOrAllOfSomebody()
    {
        using var concert = new Concert().With(Event("A", 1), Event("B", 2));
        var (cat, dog) = (SceneObject.Create("Cat"), SceneObject.Create("Dog"));
        concert.Listen(.1);
        concert.Manager.Events.Play("A", cat);
        concert.Manager.Events.Play("B", cat);
        concert.Listen(.1);
        concert.Manager.Events.Play("A", dog);
        concert.Listen(.1);
        // Without a target the older A, the cat's, has to go. Left are the cat's B and the dog's
        // A; had the dog's gone, the targets would read cat, cat.
        concert.Manager.Events.Stop("A", target: null, immediate: true, stopAllInstances: false);
        concert.Listen(.1);
        Assert.Equal([cat, dog], concert.Manager.Events.PlayingEvents.Select(playing => playing.Target));
        concert.Manager.Events.StopAllFromTarget(cat, immediate: true);
        concert.Listen(.1);
        Assert.Equal([dog], concert.Manager.Events.PlayingEvents.Select(playing => playing.Target));
        Assert.Equal(1, concert.Changes[^1].Height);
    }

    [Theory]
    [InlineData(-5, 10, 3)]
    [InlineData(0, 10, 10)]
    [InlineData(3, 4, 10)]
    [InlineData(null, 10, 10)]
    public void ASoundIsHeardFromWhereItHappens(int? x, int left, int right)
    {
        // At x = -5 the left ear keeps the full 10 and the right gets 3. A foe at 0, or no target
        // at all, gives 10 on both sides.
        using var concert = new Concert().With(Event("Hit", 10));
        SceneObject.Create("Eye").Add<Camera>().Owner.Tag = Camera.MainTag;
        var foe = x is { } place ? SceneObject.Create("Foe") : null;
        foe?.WorldPosition = new(x!.Value, 0, 0);
        concert.Listen(.1);
        concert.Manager.Events.Play("Hit", foe);
        concert.Listen(.1);
        Assert.Equal((left, right), concert.Sides);
    }

    [Fact]
    public void ASoundOfTwoBanksStaysUntilBothAreGone()
    {
        using var concert = new Concert().With(Event("Coin", 1)).With(Event("Coin", 2));
        concert.Listen(.1);
        // The first bank's Coin, of height 1, is still the one heard after its bank is removed,
        // because Bank 1 also has a Coin.
        concert.Manager.Banks.Remove("Bank 0");
        concert.Manager.Events.Play("Coin");
        concert.Listen(2);
        concert.Manager.Banks.Remove("Bank 1");
        concert.Manager.Events.Play("Coin");
        concert.Listen(.1);
        Assert.Equal([1, 0], concert.Changes.Select(change => change.Height));
        Assert.Equal(["played.", "not found."], concert.Manager.Logger.LogEntries.Select(entry => entry.Description));
    }

    [Fact]
    public void AnAmbienceLastsAsLongAsAnybodyAsksForIt()
    {
        using var concert = new Concert().With(Event("Wind", 5, wind => wind.Loop = true));
        AudioComponentBase.AudioManager = concert.Manager;
        concert.Listen(.1);
        var (moor, hill) = (Windy("Moor"), Windy("Hill"));
        // Two seconds outlast the one-second clip, so the loop is needed. A separate sound for
        // each place would show as 10.
        concert.Listen(2);
        moor.SetActive(false);
        concert.Listen(1);
        Assert.Equal([5], concert.Changes.Select(change => change.Height));
        // Only the last height is compared: the hill still asks for the wind, so it must sound a
        // second after everything was told to stop.
        concert.Manager.Events.StopAll(immediate: false);
        concert.Listen(1);
        Assert.Equal(5, concert.Changes[^1].Height);
        hill.SetActive(false);
        concert.Listen(1);
        Assert.Equal(0, concert.Changes[^1].Height);
    }

    [Fact]
    public void APlaceThatIsLeftTwiceWhileItsAmbienceFadesIsSilent()
    {
        using var concert = new Concert().With(Event("Wind", 5, wind => (wind.Loop, wind.FadeOut) = (true, 2)));
        AudioComponentBase.AudioManager = concert.Manager;
        concert.Listen(.1);
        var moor = Windy("Moor");
        concert.Listen(.1);
        moor.SetActive(false);
        Loop.Step(.5f);
        moor.SetActive(true);
        concert.Listen(.1);
        moor.SetActive(false);
        // Listen passes no time to the loop, so these steps do: 3 seconds, more than the fade of
        // 2.
        for (var frame = 0; frame < 30; frame++) Loop.Step(.1f);
        Assert.Empty(concert.Manager.Events.PlayingEvents);
    }

    static SceneObject Windy(string name)
    {
        var place = SceneObject.Create(name);
        // Inactive while it is put together, so that the component already has its EventId when
        // the place is switched on.
        place.SetActive(false);
        place.Add<PlayAmbience>().EventId = "Wind";
        place.SetActive(true);
        return place;
    }
}
