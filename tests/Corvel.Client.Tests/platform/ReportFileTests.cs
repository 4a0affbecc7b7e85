namespace Corvel.Client.Tests.Platform;

/// <summary>What becomes of reports between the game and the service: in files, over crashes and damages.</summary>
public sealed class ReportFileTests : IDisposable
{
    readonly string folder = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
    readonly ManualClock clock = new();
    AnalyticsWorker worker;

    public ReportFileTests() => worker = Begin();

    public void Dispose() => Directory.Delete(folder, recursive: true);

    AnalyticsWorker Begin() => new(folder, clock, _ => { });

    string[] Files => [.. Directory.GetFiles(folder, "*.analytics").Order(StringComparer.Ordinal)];

    void Write(string message, ClientAnalyticsEventType type = ClientAnalyticsEventType.LogEntry)
    {
        var report = new ClientAnalyticsManagerEvent();
        report.Init(type, clock.GetUtcNow().UtcDateTime, worker.Written, 0, null);
        report.AddProperty(ClientAnalyticsProperty.Message, message).Send();
    }

    /// <summary>Gives the time for a file to be closed and sent.</summary>
    List<SendEventBlock> Send()
    {
        worker.Pass();
        clock.Advance(10);
        worker.Pass();
        return [.. worker.Blocks];
    }

    static IEnumerable<IReadOnlyDictionary<ClientAnalyticsProperty, string>> Read(SendEventBlock block) =>
        block.ContentsToSend.Select(report => ClientAnalyticsExtensions.UnwrapClientAnalyticsPayload(report).Properties);

    [Fact]
    public void AFileStaysUntilTheServiceHasIt()
    {
        Write("The lamp went out");
        var sent = Assert.Single(Send());
        Assert.Equal("The lamp went out", Assert.Single(Read(sent))[ClientAnalyticsProperty.Message]);
        Send();
        Assert.Single(worker.Blocks);

        // The line broke, and the next session sends it again; so would the next start.
        worker.Unanswered.Enqueue(sent.FileName);
        Assert.Equal(2, Send().Count);
        worker.Answered.Enqueue(sent.FileName);
        worker.Pass();
        Assert.Empty(Files);
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(folder));
    }

    [Fact]
    public void TheOldestReportsGoWhenThereAreTooMany()
    {
        for (var file = 1; file <= 5; file++) WriteFile($"2030-05-01_11.00.0{file}_0", 1, [.. BitConverter.GetBytes(59996), .. new byte[59996]]);
        Assert.Equal(60004, new FileInfo(Files[0]).Length);

        Assert.Equal([2, 3, 4, 5], Send().Select(block => int.Parse(Path.GetFileName(block.FileName).AsSpan(18, 1))));
        Assert.Equal(4, Files.Length);
    }

    /// <summary>A report that says it is longer than its file, longer than any report, or that has lost its length, ends the file and nothing else.</summary>
    [Theory]
    [InlineData(1, 100, 1)]
    [InlineData(1, int.MaxValue, 1)]
    [InlineData(1, -5, 1)]
    [InlineData(2, 3, 0)]
    public void ADamagedFileCostsOnlyWhatIsDamaged(int version, int length, int reports)
    {
        WriteFile("2030-05-01_11.00.00_0", version, [.. BitConverter.GetBytes(2), 7, 7, .. BitConverter.GetBytes(length), 7]);
        Write("later");
        var sent = Send();

        Assert.Equal(reports + 1, sent.Sum(block => block.ContentsToSend.Count));
        Assert.Equal(reports + 1, Files.Length);
    }

    [Fact]
    public void ReportsAreNumberedOverAllRuns()
    {
        File.WriteAllText(Path.Combine(folder, "PrevAnalyticsEventId.txt"), "41");
        Write("a");
        Write("b");
        Send();
        worker = Begin();
        Write("c");
        Assert.Equal(["42", "43", "44"], Send().Concat(worker.Blocks).SelectMany(Read).Select(report => report[ClientAnalyticsProperty.ClientCounter]).Distinct());
    }

    /// <summary>The first word names no report: it is told, and the others hold. They do so in the next run, too.</summary>
    [Fact]
    public void TheServiceSaysWhatItDoesNotWantToHear()
    {
        worker.Blacklist = "Nonsense=1|LogEntry=Timeout|ClientCommand|LogEntryCap=3";
        worker.Pass();
        Assert.Contains("Nonsense", Assert.Single(worker.Errors));
        worker = Begin();
        Write("Timeout after 3 s");
        Write("PlayClientCommand", ClientAnalyticsEventType.ClientCommand);
        for (var entry = 1; entry <= 5; entry++) Write($"entry {entry}");
        var heard = Send().SelectMany(Read).ToList();
        Assert.Equal(["entry 1", "entry 2", "entry 3"], heard.Select(report => report[ClientAnalyticsProperty.Message]));
        Assert.Equal("true", heard[^1][ClientAnalyticsProperty.FollowingEntriesCapped]);

        clock.Advance(61);
        Write("a minute later");
        Assert.Contains(Send().SelectMany(Read), report => report[ClientAnalyticsProperty.Message] == "a minute later");
    }

    void WriteFile(string name, int version, byte[] records) =>
        File.WriteAllBytes(Path.Combine(folder, name + ".analytics"), [.. BitConverter.GetBytes(version), .. records]);

    // --- What a report looks like ---

    [Fact]
    public void AReportIsPackedAsTheServiceReadsIt()
    {
        var report = new ClientAnalyticsManagerEvent();
        report.Init(ClientAnalyticsEventType.ConnectStart, new(2027, 1, 12, 4, 0, 0, DateTimeKind.Utc));
        byte[] expected =
        [
            0, 62, 0, 0, 0, 1, 0, 0, 0, 12, 0, 0, 0, .. "ConnectStart"u8, 1, 0, 4, 0, 0, 0, .. "Time"u8, 28, 0, 0, 0, .. "2027-01-12T04:00:00.0000000Z"u8,
        ];
        Assert.Equal(67, expected.Length);
        Assert.Equal(expected, report.GetClientAnalyticsPayload());
    }

    [Theory]
    [InlineData("000102030405060708090a0b0c0d0e0f1011", "0001-0908070605040302-0d0c0b0a11100f0e")]
    [InlineData("000102030405060708090a0b0c0dfeffffff", "0001-0908070605040302-0d0c0b09fffffffe")]
    [InlineData("0001020304", "")]
    public void ASessionIsNamedAsTheServiceNamesIt(string token, string expected) =>
        Assert.Equal(expected, ClientAnalyticsEventBase.FormatSessionToken(Convert.FromHexString(token)));

    [Fact]
    public void AStackTraceKeepsWhatHelps()
    {
        const string trace = """
               at Corvel.Lamp.Light() in lamp.cs:line 3
               at System.Runtime.CompilerServices.AsyncTaskMethodBuilder`1.Start()
               at System.Threading.ExecutionContext.RunInternal()
               at System.Threading.Tasks.Task.Execute()
               at Corvel.Street.Walk() in street.cs:line 9
               at System.Runtime.CompilerServices.TaskAwaiter.GetResult()

            """;
        Assert.Equal(["   at Corvel.Lamp.Light() in lamp.cs:line 3", "3 lines cut", "   at Corvel.Street.Walk() in street.cs:line 9", ""], StackTraceCleaner.RemoveAsyncLines(trace).Split(Environment.NewLine));

        var cut = StackTraceCleaner.CutToSize(new('x', 9000), 8000);
        Assert.Equal((8000, true), (cut.Length, cut.EndsWith("(Stack trace cut to 8000 characters)", StringComparison.Ordinal)));
        Assert.Equal(new('x', 30), StackTraceCleaner.CutToSize(new('x', 9000), 30));
    }

    [Fact]
    public void WhatConcernsNobodyElseIsLeftOut()
    {
        Secrets.Add("Opens-The-Account");
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        var error = Record.Exception(() => PrivateText.Remove(null!))!;
        Assert.Contains(" in client/platform/analytics/PrivateText.cs:line ", PrivateText.Remove(error.StackTrace!).Replace('\\', '/'));
        Assert.Equal("Could not find 'player.txt' with ...", PrivateText.Remove($"Could not find '{home}/.local/share/Brenmoor/player.txt' with Opens-The-Account"));
        var chat = Record.Exception(() => Newtonsoft.Json.JsonConvert.DeserializeObject<Dictionary<string, int>>("{'Message': 'My aunt is ill'}"))!;
        Assert.Contains("aunt", chat.Message);
        Assert.DoesNotContain("aunt", PrivateText.Remove(chat.ToString()));
        chat = Record.Exception(() => Newtonsoft.Json.JsonConvert.DeserializeObject<Dictionary<string, DayOfWeek>>("{'Message': 'My aunt is ill'}"))!;
        Assert.DoesNotContain("aunt", PrivateText.Remove(chat.ToString()));
        Assert.Equal("'player.txt', https://example.org/a/b and 1/2", PrivateText.Remove(@"'C:\Users\marta\player.txt', https://example.org/a/b and 1/2"));
    }
}
