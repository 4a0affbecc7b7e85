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
            program.StandardOutput.ReadLine();
            program.WaitForExit(random.Next(1, 30));
            program.Kill();
            program.WaitForExit();
            AssertWhole(new SaveFolder(folder).ReadAll());
        }
    }

    /// <summary>A disk may take half a file and fail; what was kept before is still there, and in one piece.</summary>
    [Fact]
    public void ADiskThatFailsAtAnyWriteSpoilsNothing()
    {
        var random = new Random(1);
        var disk = new FailingDisk(random);
        var saves = new SaveFolder(folder, disk);
        byte kept = 0;
        for (byte number = 1; number < 200; number++)
        {
            var failure = Record.Exception(() => saves.Write(SavingProgram.GameOf(number)));
            // A save that has its list is finished by whoever looks next.
            var game = new SaveFolder(folder).ReadAll();
            AssertWhole(game);
            if (failure is null) kept = number;
            // Before the first save there is none.
            Assert.Equal(kept, game.Models.TryGetValue("", out var player) ? player[0] : 0);
        }
        Assert.True(disk.Failures > 20);
    }

    /// <summary>
    /// Of a save that was lost nothing comes back, not even when the next program saves the player alone. Where the disk lets nothing
    /// be changed, it reads the same.
    /// </summary>
    [Fact]
    public void WhateverStepASaveDiesAtTheNextProgramGoesOnFromAWholeGame()
    {
        var outcomes = new List<string>();
        for (var steps = 0; ; steps++)
        {
            var place = Path.Combine(folder, $"{steps}");
            new SaveFolder(place).Write(new Dictionary<string, byte[]> { [""] = [1, 1], ["42"] = [1, 1] });
            var dies = Record.Exception(() => new SaveFolder(place, DyingAfter(steps)).Write(new Dictionary<string, byte[]> { [""] = [2, 2], ["42"] = [2, 2] }));

            var held = Text(new SaveFolder(place, new WatchedDisk(static () => throw new UnauthorizedAccessException("Somebody reads the file."))).ReadAll());
            var first = Text(new SaveFolder(place).ReadAll());
            Assert.Equal(first, held);
            new SaveFolder(place).Write(new Dictionary<string, byte[]> { [""] = [3, 3] });
            outcomes.Add($"{first}, then {Text(new SaveFolder(place).ReadAll())}");
            if (dies is null) break;
        }

        Assert.Equal(["=11 42=11, then =33 42=11", "=22 42=22, then =33 42=22"], outcomes.Distinct());
        Assert.True(outcomes.Count > 10);
    }

    [Fact]
    public void ACopyHoldsTheWholeGameOfItsMoment()
    {
        var saves = new SaveFolder(folder);
        saves.Write(new Dictionary<string, byte[]> { [""] = [1], ["7"] = [1] });
        saves.Copies.Write(saves.ReadAll(), saves.Copies.Proven);
        saves.Write(new Dictionary<string, byte[]> { [""] = [2] });
        saves.Write(new Dictionary<string, byte[]> { [""] = [3], ["8"] = [3] });

        Assert.Equal("=2 7=1", Text(saves.Copies.Previous.Read()));
        Assert.Equal("=1 7=1", Text(saves.Copies.Proven.Read()));
        Assert.True(new SaveFolder(folder).Copies.Previous.Number > saves.Copies.Proven.Number);

        saves.Restore(saves.Copies.Previous.Read());
        Assert.Equal("=2 7=1", Text(saves.ReadAll()));
        Assert.Equal([".txt", "7.txt", "8.txt"], Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
            .Where(file => file.Contains("unreadable")).Select(Path.GetFileName).Order());
    }

    /// <summary>Neither the new save is lost for it, nor what belongs to it and has not changed.</summary>
    [Theory]
    [InlineData("a clock that stood still", "=1 7=1 club=1")]
    [InlineData("a file that is held", "=0 7=0 club=0")]
    [InlineData("no room for copies", "none")]
    [InlineData("files taken away", "=1 7=1 club=1")]
    [InlineData("a player taken away before the start", "=0 7=0 club=0")]
    public void NothingWrongWithTheOldSaveKeepsTheNextFromTheDisk(string harm, string copied)
    {
        var saves = new SaveFolder(folder);
        foreach (byte number in (byte[])[0, 1]) saves.Write(new Dictionary<string, byte[]> { [""] = [number], ["7"] = [number], ["club"] = [number] });
        using (Harm())
            saves.Write(new Dictionary<string, byte[]> { [""] = [2] });

        Assert.Equal("=2 7=1 club=1", Text(new SaveFolder(folder).ReadAll()));
        Assert.Equal(copied, saves.Copies.Previous.Number > 0 ? Text(saves.Copies.Previous.Read()) : "none");

        IDisposable? Harm()
        {
            switch (harm)
            {
                case "a clock that stood still":
                    File.SetLastWriteTime(saves.PathOf(""), new(1970, 1, 1));
                    saves = new(folder);
                    return null;
                case "a file that is held":
                    saves = new(folder);
                    return Hold(saves.PathOf("7"));
                case "no room for copies":
                    Directory.Delete(Path.Combine(folder, "copies"), recursive: true);
                    File.WriteAllText(Path.Combine(folder, "copies"), "");
                    return null;
                case "files taken away":
                    foreach (var id in (string[])["", "7", "club"]) File.Delete(saves.PathOf(id));
                    return null;
                default:
                    File.Delete(saves.PathOf(""));
                    saves = new(folder);
                    return null;
            }
        }
    }

    /// <summary>The game that has read it shows an error page meanwhile. Its copy is the better save.</summary>
    [Fact]
    public void ASaveThatIsDeletedBeforeTheGameGoesOnStaysAway()
    {
        foreach (byte number in (byte[])[1, 2]) new SaveFolder(folder).Write(new Dictionary<string, byte[]> { [""] = [number] });
        var saves = new SaveFolder(folder);
        saves.ReadAll();
        File.Delete(saves.PathOf(""));
        saves.Write(new Dictionary<string, byte[]>());
        Assert.Equal(("", "=1"), (Text(new SaveFolder(folder).ReadAll()), Text(saves.Copies.Previous.Read())));
    }

    /// <summary>It is kept, also where something lies in the way, and no try leaves more than one folder.</summary>
    [Theory]
    [InlineData("unreadable")]
    [InlineData("unreadable-more")]
    public void AFileThatTheDiskDoesNotGiveMakesRoomForItsCopy(string place)
    {
        var saves = new SaveFolder(folder);
        saves.Write(new Dictionary<string, byte[]> { [""] = [1], ["7"] = [1] });
        if (place != "unreadable") File.WriteAllText(Path.Combine(folder, "unreadable"), "");
        var restore = () => saves.Restore(new(new Dictionary<string, byte[]> { [""] = [2], ["7"] = [2] }, default));
        using (Hold(saves.PathOf("")))
        {
            Assert.Throws<IOException>(new SaveFolder(folder).ReadAll);
            if (OperatingSystem.IsWindows()) Assert.Throws<IOException>(restore);
            else restore();
        }
        // Windows moves no file that somebody has open: until then, nothing has changed.
        if (OperatingSystem.IsWindows())
        {
            Assert.Equal("=1 7=1", Text(new SaveFolder(folder).ReadAll()));
            restore();
        }

        Assert.Equal("=2 7=2", Text(new SaveFolder(folder).ReadAll()));
        Assert.Equal("=1 7=1", Text(new SaveFolder(Path.Combine(folder, place, "1")).ReadAll()));
    }

    [Fact]
    public void ADiskWithoutRoomForACopyStaysAsItWas()
    {
        new SaveFolder(folder).Write(new Dictionary<string, byte[]> { [""] = [1], ["7"] = [1] });
        using (Hold(Path.Combine(folder, "7.txt")))
        {
            for (var steps = 0; steps < 4; steps++)
                Assert.NotNull(Record.Exception(() => new SaveFolder(folder, DyingAfter(steps)).Restore(new(new Dictionary<string, byte[]> { [""] = [2] }, default))));
        }
        Assert.Equal("=1 7=1", Text(new SaveFolder(folder).ReadAll()));
        Assert.DoesNotContain(Directory.GetFiles(folder, "*", SearchOption.AllDirectories), file => file.Contains("unreadable"));
    }

    /// <summary>The game tries again with every save, and its log has other things to tell.</summary>
    [Fact]
    public void WhatTheDiskRefusesIsToldOnceForEachReason()
    {
        using var log = new LogCapture();
        var saves = new SaveFolder(folder);
        foreach (var copy in (SaveCopy[])[saves.Copies.Previous, saves.Copies.Proven]) Directory.CreateDirectory(copy.Path + ".new");
        for (byte number = 0; number < 4; number++)
        {
            saves.Write(new Dictionary<string, byte[]> { [""] = [number] });
            saves.Copies.TryWrite(saves.ReadAll(), saves.Copies.Proven);
        }
        Assert.Equal(2, log.Lines.Count);

        var told = new FakeLog();
        var storage = new ClientStorageService(saves, told, enableModelCaching: false);
        Directory.CreateDirectory(saves.PathOf("7") + ".new");
        for (byte number = 0; number < 4; number++)
        {
            storage.SaveModel("7", [number]);
            storage.WriteNow();
        }
        Assert.StartsWith("Error: Failed to save model 7: ", Assert.Single(told.Errors));
    }

    /// <summary>Whoever runs the tests: it can be moved, but neither read nor copied.</summary>
    static FileStream Hold(string file) => new(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None);

    /// <summary>That of a program that takes so many steps, and no more.</summary>
    static WatchedDisk DyingAfter(int steps) => new(() =>
    {
        if (steps-- <= 0) throw new OperationCanceledException("The plug was pulled.");
    });

    static string Text(SavedGame game) =>
        string.Join(' ', game.Models.OrderBy(model => model.Key).Select(model => $"{model.Key}={string.Concat(model.Value)}"));

    static void AssertWhole(SavedGame game)
    {
        if (game.Models.Count == 0) return;
        var whole = SavingProgram.GameOf(game.Models[""][0]);
        Assert.Equal(whole.Keys.Order(), game.Models.Keys.Order());
        Assert.All(whole, model => Assert.True(model.Value.AsSpan().SequenceEqual(game.Models[model.Key])));
    }

    sealed class FailingDisk(Random random) : SaveDisk
    {
        public int Failures { get; private set; }

        public override void Write(string file, byte[] data)
        {
            if (random.Next(12) > 0)
            {
                base.Write(file, data);
                return;
            }
            Failures++;
            base.Write(file, data[..random.Next(data.Length)]);
            throw new IOException("No space left on device");
        }
    }
}
