using Corvel.Engine;
using SoundKit.Checks;
using SoundKit.Effects;
using SoundKit.Music;
using SoundKit.Studio;

if (args.Length == 0)
{
    Console.Error.WriteLine("""
        Say where the sounds go:
          dotnet run --project sound -- assets/sounds         as the game plays them
          dotnet run --project sound -- --listen FOLDER       as WAV files, with a picture of their analysis
        """);
    return 2;
}
var listen = args[0] == "--listen";
var folder = args[^1];
Directory.CreateDirectory(folder);

var music = Album.Pieces.AsParallel().AsOrdered().Select(entry => (entry.Name, Piece: entry.Compose()))
    .Select(entry => (entry.Name, entry.Piece, Sound: entry.Piece.Render())).ToArray();
var effects = Shelf.Effects.AsParallel().AsOrdered().Select(effect => (effect.Name, Sound: effect.Render())).ToArray();

var (bytes, faults) = (0L, 0);
foreach (var (name, piece, sound) in music) Write(name, sound.Channels, Faults.Of(piece, sound));
foreach (var (name, sound) in effects) Write(name, [sound], Faults.Of(sound));
Console.WriteLine($"{music.Length + effects.Length} sounds, {bytes / 1e6:0.0} MB, {faults} faults");

if (listen) Sheet.Draw(Path.Combine(folder, "analysis.png"), music, effects);
return faults == 0 ? 0 : 1;

void Write(string name, float[][] channels, IEnumerable<string> found)
{
    var path = Path.Combine(folder, name);
    if (listen) WaveFile.Write(path += ".wav", channels);
    else SoundFile.Write(File.Create(path += SoundFile.Extension), channels, bitsPerSecond: channels.Length * 40_000);
    bytes += new FileInfo(path).Length;
    Console.WriteLine($"{name,-26} {(double)channels[0].Length / Tone.Rate,6:0.00} s {Loudness.Of(channels),6:0.0} LUFS, peak {Tone.Decibels(channels.Max(c => c.Peak())),5:0.0} dB");
    foreach (var fault in found)
    {
        faults++;
        Console.WriteLine("  ! " + fault);
    }
}
