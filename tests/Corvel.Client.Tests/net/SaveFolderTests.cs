/*
 * Checks that a SaveFolder gives back one whole game after a kill or a failed write, and that its
 * copies keep the game of their moment. One test kills another process amid its saves, one lets a
 * subclass fail at random writes, and one writes, copies and restores. AssertWhole rebuilds the
 * expected game from the first byte of the model with the empty key and compares all of it.
 */
namespace Corvel.Client.Tests.Net;

public sealed class SaveFolderTests : IDisposable
{
    readonly string folder = AppFolders.Temporary().Persistent;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>The folder holds the game of before or of after the save, never a third.</summary>
    [Fact]
    public void AKillAmidASaveLeavesAWholeGame()
    {
        var random = new Random();
        for (var kills = Proof.Tries(always: 8, inFull: 100); kills > 0; kills--)
        {
            using var program = OtherProcess.Start("save", folder);
            // The first line of output shows that the process is up. Without this wait the kill
            // could come before any saving.
            program.StandardOutput.ReadLine();
            // Serves as a pause of 1 to 29 milliseconds, because the program does not end by
            // itself.
            program.WaitForExit(random.Next(1, 30));
            program.Kill();
            // Kill does not wait for the end, and the folder must have no other writer while it is
            // read.
            program.WaitForExit();
            AssertWhole(new SaveFolder(folder).ReadAll());
        }
    }

    /// <summary>A disk may take half a file and fail; what was kept before is still there, and in one piece.</summary>
    [Fact]
    public void ADiskThatFailsAtAnyWriteSpoilsNothing()
    {
        // The fixed seed makes the failures fall on the same writes in each run.
        var random = new Random(1);
        var saves = new FailingDisk(folder, random);
        byte kept = 0;
        for (byte number = 1; number < 200; number++)
        {
            var failure = Record.Exception(() => saves.Write(SavingProgram.GameOf(number)));
            // A save that has its list is finished by whoever looks next.
            var game = new SaveFolder(folder).ReadAll();
            AssertWhole(game);
            // A save without an error must be readable at once. After a failed one the number read
            // the time before must still be there.
            if (failure is null) Assert.Equal(number, game.Models[""][0]);
            else if (game.Models.Count > 0) Assert.Equal(kept, game.Models[""][0]);
            kept = game.Models.Count > 0 ? game.Models[""][0] : (byte)0;
        }
        // Makes sure that the disk failed often enough for the loop to prove anything.
        Assert.True(saves.Failures > 20);
    }

    [Fact]
    public void ACopyHoldsTheWholeGameOfItsMoment()
    {
        var saves = new SaveFolder(folder);
        saves.Write(new Dictionary<string, byte[]> { [""] = [1], ["7"] = [1] });
        saves.Copy(saves.ReadAll(), saves.Proven);
        // Only the empty key is written, and model 7 stays as it was. That is why the previous
        // game reads "=2 7=1" after the third write.
        saves.Write(new Dictionary<string, byte[]> { [""] = [2] });
        saves.Write(new Dictionary<string, byte[]> { [""] = [3], ["8"] = [3] });

        Assert.Equal("=2 7=1", Text(saves.Previous.Read()));
        Assert.Equal("=1 7=1", Text(saves.Proven.Read()));
        // A new SaveFolder has to learn the number from the disk. The later game carries the
        // higher one.
        Assert.True(new SaveFolder(folder).Previous.Number > saves.Proven.Number);

        saves.Restore(saves.Previous.Read());
        Assert.Equal("=2 7=1", Text(saves.ReadAll()));
        // Restoring puts the three files of the replaced game aside instead of deleting them,
        // 8.txt included, which the restored game lacks.
        Assert.Equal([".txt", "7.txt", "8.txt"], Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
            .Where(file => file.Contains("unreadable")).Select(Path.GetFileName).Order());

        static string Text(SavedGame game) => string.Join(' ', game.Models.OrderBy(model => model.Key).Select(model => $"{model.Key}={model.Value[0]}"));
    }

    static void AssertWhole(SavedGame game)
    {
        // A folder without models passes, since a kill or failure during the very first save
        // leaves nothing to compare.
        if (game.Models.Count > 0) Assert.Equal(SavingProgram.GameOf(game.Models[""][0]), game.Models);
    }

    sealed class FailingDisk(string path, Random random) : SaveFolder(path)
    {
        public int Failures { get; private set; }

        protected override void WriteFile(string file, byte[] data)
        {
            // One write in twelve fails on average.
            if (random.Next(12) > 0)
            {
                base.WriteFile(file, data);
                return;
            }
            Failures++;
            // The upper bound is exclusive, so of a file with any content at least the last byte
            // is missing.
            base.WriteFile(file, data[..random.Next(data.Length)]);
            throw new IOException("No space left on device");
        }
    }
}
