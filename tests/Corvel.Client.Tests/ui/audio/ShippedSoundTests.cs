/*
 * Holds the shipped sounds against the content that names them, and plays them through the shipped
 * audio manager. The constructor loads manager and bank into a fresh world for each test. The
 * first tests compare names and lengths without playing anything; the others render samples and
 * look for loudness, or for the exact sample at which one part of the battle's music takes over
 * from another.
 */
namespace Corvel.Client.Tests.UI.Audio;

using System.Text;
using System.Text.RegularExpressions;
using Corvel.Engine;

public sealed class ShippedSoundTests : IDisposable
{
    readonly World world = new();
    readonly AudioManager audio;
    readonly AudioBank bank;

    public ShippedSoundTests()
    {
        // Comes before the loads, whose content may name types of this assembly.
        KnownTypes.Register(typeof(DataContext).Assembly);
        audio = Resources.Load<SceneObject>("sounds/AudioManager")!.Copy().Get<AudioManager>()!;
        bank = Assets.LoadAsync<AudioBank>("MainBank").Result!;
        audio.Banks.Add(bank);
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void EverySoundHasItsPlaceInTheBank()
    {
        var named = bank.AudioEvents.SelectMany(sound => sound.AudioComponents).SelectMany(component => component.Clips)
            .Concat(bank.MusicTracks.SelectMany(track => track.TrackParts).Select(part => part.Clip))
            .Select(clip => clip.Name);
        var files = Directory.EnumerateFiles(Path.Combine(AppInfo.PackagedPath, "sounds"), "*.sound").Select(file => Path.GetFileNameWithoutExtension(file));
        // Goes from the files to the bank: a file that no clip is named after is reported.
        Findings.AssertNone(files.Except(named));
    }

    /// <summary>Names stand in templates, in content and in code, which often puts them together: "SFX_GemMatch_Chain" and a number.</summary>
    [Fact]
    public void EverySoundIsPlayedSomewhere()
    {
        // The bank itself is left out, since it names all its sounds and would satisfy the search
        // alone. String literals in an assembly are UTF-16 and may start at an odd byte, so the
        // file is decoded twice, the second time shifted by one byte.
        var texts = Directory.EnumerateFiles(AppInfo.PackagedPath, "*.xml", SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(file) != "MainBank.xml")
            .Concat(Directory.EnumerateFiles(ShippedContent.Folder, "*.json", SearchOption.AllDirectories))
            .Select(File.ReadAllText)
            .Append(Encoding.Unicode.GetString(File.ReadAllBytes(typeof(DataContext).Assembly.Location)))
            .Append(Encoding.Unicode.GetString(File.ReadAllBytes(typeof(DataContext).Assembly.Location).AsSpan(1)))
            .ToList();
        // At least one character must follow the prefix. A bare "SFX_" in some text would
        // otherwise match every effect in the test below.
        var names = texts.SelectMany(text => Regex.Matches(text, "SFX_[A-Za-z0-9_]+")).Select(match => match.Value).ToHashSet();
        // The found name has to be the beginning of the sound's id, not the reverse, so a name
        // completed in code covers all its numbers.
        Assert.All(
            bank.AudioEvents.Select(sound => sound.DefinitionId).Where(sound => sound.StartsWith("SFX_", StringComparison.Ordinal)),
            sound => Assert.Contains(names, name => sound.StartsWith(name, StringComparison.Ordinal)));
        // Ids without the prefix cannot be collected by pattern, so each must stand in full in one
        // of the texts.
        var music = bank.AudioEvents.Select(sound => sound.DefinitionId).Where(sound => !sound.StartsWith("SFX_", StringComparison.Ordinal));
        Assert.All(music.Concat(bank.MusicTracks.Select(track => track.DefinitionId)), name => Assert.Contains(texts, text => text.Contains(name, StringComparison.Ordinal)));
    }

    /// <summary>Music whose bars do not fill its clip would stumble at each seam.</summary>
    [Fact]
    public void EveryPartOfMusicIsAsLongAsItsBars() => Assert.All(
        bank.MusicTracks.SelectMany(track => track.TrackParts),
        part => Assert.Equal(part.Clip.Length, part.ActiveBars * part.BeatsPerBar * 60 / part.Tempo * SoundFile.Rate, 0.5));

    [Theory]
    [InlineData("MixerSnapshot_AudioOn", true, true)]
    [InlineData("MixerSnapshot_MusicOnly", true, false)]
    [InlineData("MixerSnapshot_SfxOnly", false, true)]
    [InlineData("MixerSnapshot_AudioOff", false, false)]
    public void PlayersChooseWhatTheyHear(string snapshot, bool music, bool effects)
    {
        audio.TransitionToSnapshot(snapshot, 0);
        // The pair is effects first, then music. The victory tune is played as an event, yet it
        // follows the music's setting.
        Assert.Equal((effects, music), (IsHeard("SFX_Coins"), IsHeard("BattleMusic_Victory")));
        Assert.Throws<InvalidOperationException>(() => audio.TransitionToSnapshot("MixerSnapshot_Nothing", 0));
    }

    /// <summary>A film that is started twice must not silence the music for good.</summary>
    [Fact]
    public void AMuteEndsHoweverOftenItWasAskedFor()
    {
        audio.SetMute("VolumeMusic", true);
        audio.SetMute("VolumeMusic", true);
        Assert.False(IsHeard("BattleMusic_Victory"));
        // One release undoes both requests, so mutes are not counted.
        audio.SetMute("VolumeMusic", false);
        Assert.True(IsHeard("BattleMusic_Victory"));
    }

    [Fact]
    public void AButtonClicksAndItsScreenBringsMusic()
    {
        var button = SceneObject.Create("Button");
        button.Add<Button>();
        button.Add<ButtonClickAudioEvent>().DefinitionId = "SFX_Button";
        button.Add<PlayMusicTrack>().DefinitionId = "TownMusic";
        // The components get one step to start before the click. The music needs no click, only
        // the screen.
        Loop.Step(.1f);
        button.Get<Button>()!.Click();
        Assert.True(audio.Events.IsPlaying("SFX_Button"));
        Assert.True(audio.Music.IsTrackPlaying("TownMusic"));
    }

    /// <summary>The battle's music may be cut on any beat, and goes on there with the next part's first sample.</summary>
    [Fact]
    public void TheBattleHeatsUpWithoutAClick()
    {
        // A beat at 128 a minute, and the twentieth of a second that passes between Play and the
        // first sample.
        const int beat = SoundFile.Rate * 60 / 128, lead = SoundFile.Rate / 20;
        var parts = bank.MusicTracks.Find(track => track.DefinitionId == "BattleMusic")!.TrackParts;
        audio.Music.Play("BattleMusic");
        // Waits until the clips are ready, so that the rendered samples do not depend on how fast
        // they load.
        Assert.True(SpinWait.SpinUntil(() => parts.TrueForAll(part => part.Clip.IsReady), TimeSpan.FromSeconds(30)));
        while (audio.Music.PlayingTracks[0].Intensity is null) Loop.Step(0);

        // The opening has 16 beats; two and a half later comes the last wave of foes.
        var sound = new float[2 * (lead + 20 * beat)];
        // Left and right samples alternate, so positions in the buffer are twice the count of
        // samples per ear.
        var wave = 2 * (lead + 18 * beat + beat / 2);
        Hear(0, wave);
        audio.Music.SetIntensity("BattleMusic", PartIntensity.High, MusicManager.TransitionType.OnBeat);
        Hear(wave, sound.Length);

        // The change is asked for at beat 18.5, so the cut belongs on beat 19.
        var seam = 2 * (lead + 19 * beat);
        var high = SoundFile.Decode(File.ReadAllBytes(Path.Combine(AppInfo.PackagedPath, "sounds", "BattleMusic_High.sound")));
        // Compares half a beat of both channels with the decoded file. Any remainder of the
        // quieter part would push the sum beyond the tolerance.
        for (var i = 0; i < beat; i++) Assert.Equal(high[i] / 32768f, sound[seam + i], .001f);
        // The waves rest on the beat, as far as their compression lets them.
        Assert.Equal(sound[seam - 2], sound[seam], .02f);

        void Hear(int from, int to)
        {
            const int frame = 1600;
            for (; from < to; from += frame)
            {
                // The last piece is shortened to end exactly at the limit, so SetIntensity falls
                // on the intended sample and the next call goes on without a gap.
                world.Audio.Render(sound.AsSpan(from, Math.Min(frame, to - from)));
                Loop.Step(0);
            }
        }
    }

    bool IsHeard(string sound)
    {
        Loop.Step(.1f);
        audio.Events.Play(sound);
        // Holds half a second, as both channels share the buffer.
        var samples = new float[SoundFile.Rate];
        world.Audio.Render(samples);
        // Stopped at once, or the next check would still hear this sound.
        audio.Events.StopAll(immediate: true);
        return Array.Exists(samples, sample => Math.Abs(sample) > .01f);
    }
}
