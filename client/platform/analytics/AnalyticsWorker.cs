namespace Orlend.Sdk.Analytics.Client;

using System.Collections.Concurrent;

/// <summary>
/// Brings reports to the disk, and from there on their way: a file goes only when the service has answered. It works beside the
/// game on a thread of its own; the queues are all that the two share. Whatever fails costs only itself.
/// </summary>
sealed class AnalyticsWorker
{
    const int UsualLogEntryCap = 10;

    static readonly TimeSpan LogWindow = TimeSpan.FromMinutes(1);
    static readonly TimeSpan FileTime = TimeSpan.FromSeconds(10);

    readonly AnalyticsFolder _folder;
    readonly TimeProvider _clock;
    readonly Action<ClientAnalyticsManagerEvent> _giveBack;
    readonly HashSet<string> _underWay = [];
    AnalyticsBlacklist _blacklist = new("", static _ => { });
    string _blacklistText = "";
    long _logEntryCap = UsualLogEntryCap;
    long _logEntries;
    long _logWindowStart;
    long _fileStart;
    long _lastSending;

    /// <param name="giveBack">Takes reports that are on the disk, or dropped.</param>
    public AnalyticsWorker(string path, TimeProvider clock, Action<ClientAnalyticsManagerEvent> giveBack)
    {
        (_folder, _clock, _giveBack) = (new(path, clock), clock, giveBack);
        _logWindowStart = _fileStart = _lastSending = clock.GetTimestamp();
        Try("reading the blacklist", () => ReadBlacklist(_folder.Blacklist));
    }

    // --- From the game ---

    public ConcurrentQueue<ClientAnalyticsManagerEvent> Written { get; } = new();

    /// <summary>Files that the service has.</summary>
    public ConcurrentQueue<string> Answered { get; } = new();

    /// <summary>Files whose answer will not come any more.</summary>
    public ConcurrentQueue<string> Unanswered { get; } = new();

    /// <summary>None as long as the service has said nothing.</summary>
    public volatile string? Blacklist;

    public TimeSpan SendInterval { get; set; } = TimeSpan.FromSeconds(5);

    /// <summary>Older files than fit into it are dropped.</summary>
    public int SendBudget { get; set; } = 204800;

    // --- To the game ---

    public ConcurrentQueue<SendEventBlock> Blocks { get; } = new();

    public ConcurrentQueue<string> Errors { get; } = new();

    /// <summary>Does what there is to do. Called twice a second.</summary>
    /// <param name="sendsNow">Sends although it is not time yet.</param>
    public void Pass(bool sendsNow = false)
    {
        Try("reading the blacklist", FollowBlacklist);
        while (Answered.TryDequeue(out var file))
        {
            _underWay.Remove(file);
            Try("removing a file that was sent", () => File.Delete(file));
        }
        while (Unanswered.TryDequeue(out var file)) _underWay.Remove(file);

        WriteReports();
        if (_clock.GetElapsedTime(_fileStart) >= FileTime)
        {
            _fileStart = _clock.GetTimestamp();
            _folder.CloseFile();
        }
        if (!sendsNow && _clock.GetElapsedTime(_lastSending) < SendInterval) return;
        _lastSending = _clock.GetTimestamp();
        Try("looking for files", SendFiles);
    }

    /// <summary>The game ends: what was said last is sent after the next start.</summary>
    public void WriteReports()
    {
        if (_clock.GetElapsedTime(_logWindowStart) > LogWindow)
            (_logEntries, _logWindowStart) = (0, _clock.GetTimestamp());
        List<ClientAnalyticsManagerEvent> kept = [];
        while (Written.TryDequeue(out var report))
        {
            if (IsWanted(report)) kept.Add(report);
            else _giveBack(report);
        }
        if (kept.Count == 0) return;
        var number = 1L;
        Try("numbering reports", () => number = _folder.TakeNumbers(kept.Count));
        foreach (var report in kept)
        {
            Try("writing a report", () => _folder.Append(report.AddProperty(ClientAnalyticsProperty.ClientCounter, number++).GetClientAnalyticsPayload()));
            _giveBack(report);
        }
    }

    /// <summary>Of the log entries of a minute the last one says that there were more.</summary>
    bool IsWanted(ClientAnalyticsManagerEvent report)
    {
        if (_blacklist.Drops(report)) return false;
        if (report.EventType != ClientAnalyticsEventType.LogEntry) return true;
        if (++_logEntries == _logEntryCap) report.AddProperty(ClientAnalyticsProperty.FollowingEntriesCapped, "true");
        return _logEntries <= _logEntryCap;
    }

    void FollowBlacklist()
    {
        if (Blacklist is not { } text || text == _blacklistText) return;
        ReadBlacklist(text);
        Try($"storing blacklist file {_folder.BlacklistPath}", () => _folder.Blacklist = text);
    }

    void ReadBlacklist(string text)
    {
        (_blacklistText, _blacklist) = (text, new(text, Errors.Enqueue));
        _logEntryCap = _blacklist.LogEntryCap ?? _logEntryCap;
    }

    void SendFiles()
    {
        var files = _folder.GetClosedFiles();
        var (first, sum) = (files.Count, 0L);
        while (first > 0 && sum <= SendBudget) sum += new FileInfo(files[--first]).Length;
        foreach (var file in files[..first])
        {
            _underWay.Remove(file);
            Try("removing an old file", () => File.Delete(file));
        }
        foreach (var file in files[first..].Where(file => !_underWay.Contains(file))) Send(file);
    }

    void Send(string file)
    {
        List<byte[]> reports = [];
        Try("reading a file", () => reports = AnalyticsFolder.Read(file, Errors.Enqueue));
        if (reports.Count == 0)
        {
            Try("removing a file without reports", () => File.Delete(file));
            return;
        }
        _underWay.Add(file);
        Blocks.Enqueue(new(file, reports));
    }

    void Try(string what, Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Errors.Enqueue($"Exception was thrown on the analytics worker thread while {what}: {exception}");
        }
    }
}

/// <summary>The reports of one file on their way to the service.</summary>
sealed record SendEventBlock(string FileName, List<byte[]> ContentsToSend);
