namespace Corvel.Client.Tests.App.Saves;

using System.Globalization;

public sealed class PulledPlugTests : IDisposable
{
    const int Games = 4;

    /// <summary>A second until the next save begins, and one for a busy machine.</summary>
    const int LongestLoss = 2000;

    readonly string folder = AppFolders.Temporary().Persistent;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Each game is killed again and again, and each time goes on from what it kept.</summary>
    [Fact]
    public async Task WhoeverPullsThePlugKeepsAllButTheLastSecond()
    {
        var kills = Proof.Tries(always: 20, inFull: 2000) / Games;
        await Task.WhenAll(Enumerable.Range(0, Games).Select(game => Task.Run(() =>
        {
            var random = new Random(game);
            for (var kill = 0; kill < kills; kill++) KillAndCheck(Path.Combine(folder, $"{game}"), random);
        })));
    }

    static void KillAndCheck(string folder, Random random)
    {
        using var program = OtherProcess.Start("play", folder, $"{random.Next()}");
        Assert.Equal("at the map", program.StandardOutput.ReadLine());
        program.WaitForExit(random.Next(500, 3500));
        program.Kill();
        program.WaitForExit();

        var notes = File.ReadLines(Path.Combine(folder, "notes")).Select(line => line.Split(' ')).Where(note => note is [_, { Length: 64 }])
            .Select(note => (Time: int.Parse(note[0], CultureInfo.InvariantCulture), Player: note[1])).ToList();
        if (notes is not [.., var last] || last.Time < LongestLoss) return;
        var kept = PlayingProgram.FingerprintOf(ModelEnvelope.Load(new SaveFolder(Path.Combine(folder, "Model")).Read(""), null).Payload);
        Assert.Contains(kept, notes.Where(note => note.Time >= last.Time - LongestLoss).Select(note => note.Player));
    }
}
