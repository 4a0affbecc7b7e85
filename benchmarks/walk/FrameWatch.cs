namespace Corvel.Benchmarks;

using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;

/// <summary>Tells what a thread's time in one frame went into. Each piece of work counts without those that lie within it.</summary>
/// <param name="byProcessor">Counts only while the thread itself works, for machines that are busy with other programs, too.</param>
sealed class FrameWatch(bool byProcessor) : IWorkListener
{
    /// <summary>In milliseconds; what takes less explains nothing.</summary>
    const double Worth = 3;

    const int MostNames = 3;

    const string Compiling = "compiling", Collecting = "collecting garbage";

    static readonly Dictionary<WorkKind, string> Verbs = new()
    {
        [WorkKind.GoingOn] = "going on with", [WorkKind.Starting] = "starting", [WorkKind.Updating] = "updating", [WorkKind.Switching] = "switching", [WorkKind.Reading] = "reading",
        [WorkKind.Copying] = "copying", [WorkKind.LayingOut] = "layout", [WorkKind.Painting] = "painting", [WorkKind.Drawing] = "drawing",
        [WorkKind.Uploading] = "uploading", [WorkKind.Fetching] = "fetching", [WorkKind.Presenting] = "presenting",
    };

    readonly Stack<(WorkKind? Kind, object? About)> open = new();
    readonly Dictionary<(WorkKind? Kind, object? About), double> pieces = [];
    double began, counted, compiled, collected, compiling, collecting;

    /// <summary>In milliseconds.</summary>
    public double Length { get; private set; }

    /// <summary>What of it was spent on OpenGL: on this machine's processor where there is no graphics card.</summary>
    public double OpenGL => pieces.Where(static piece => piece.Key.Kind is WorkKind.Uploading or WorkKind.Fetching or WorkKind.Presenting).Sum(static piece => piece.Value);

    public void Measure(Action frame)
    {
        pieces.Clear();
        (compiling, collecting) = (0, 0);
        (began, compiled, collected) = (counted = Now(), Compiled(), Collected());
        open.Push(default);
        Work.Listener = this;
        try
        {
            frame();
        }
        finally
        {
            Work.Listener = null;
            End();
        }
        Length = counted - began;
    }

    public void Begin(WorkKind kind, object? about)
    {
        Count();
        open.Push((kind, about is Task or Delegate ? AwaitedCode.Describe(about) : about));
    }

    public void End()
    {
        Count();
        open.Pop();
    }

    /// <summary>The causes of the latest frame, the greatest first.</summary>
    public string Explain()
    {
        var causes = pieces.GroupBy(static piece => piece.Key.Kind).Select(static kind => (Text: Describe(kind), Time: kind.Sum(static piece => piece.Value)))
            .Append((Text: Compiling, Time: compiling)).Append((Text: Collecting, Time: collecting));
        return string.Join(", ", causes.Where(static cause => cause.Time >= Worth).OrderByDescending(static cause => cause.Time).Select(static cause => $"{cause.Text} {cause.Time:0}"));
    }

    /// <summary>What has passed since the last look belongs to the innermost piece, unless the runtime needed it for itself.</summary>
    void Count()
    {
        var (now, compiledNow, collectedNow) = (Now(), Compiled(), Collected());
        var passed = now - counted;
        var forCode = Math.Min(passed, compiledNow - compiled);
        var forMemory = Math.Min(passed - forCode, collectedNow - collected);
        var innermost = open.Peek();
        pieces[innermost] = pieces.GetValueOrDefault(innermost) + passed - forCode - forMemory;
        (compiling, collecting) = (compiling + forCode, collecting + forMemory);
        (counted, compiled, collected) = (now, compiledNow, collectedNow);
    }

    double Now() => byProcessor ? ThreadTime() : Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;

    static double Compiled() => JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds;

    static double Collected() => GC.GetTotalPauseDuration().TotalMilliseconds;

    static string Describe(IGrouping<WorkKind?, KeyValuePair<(WorkKind? Kind, object? About), double>> kind)
    {
        if (kind.Key is not { } known) return "the rest";
        var names = kind.Where(static piece => piece.Value >= Worth).OrderByDescending(static piece => piece.Value).Select(static piece => Name(piece.Key.About)).Where(static name => name.Length > 0).Distinct().Take(MostNames);
        return $"{Verbs[known]} {string.Join(" + ", names)}".TrimEnd();
    }

    static string Name(object? about) => about switch
    {
        null => "",
        Sprite picture => ShortName(picture.Name),
        Component component => component.GetType().Name,
        _ => about.ToString() ?? "",
    };

    /// <summary>Pictures are called after their whole path.</summary>
    static string ShortName(string path) => path[(path.LastIndexOf("/assets/", StringComparison.Ordinal) is >= 0 and var place ? place + "/assets/".Length : 0)..];

    /// <summary>Milliseconds that this thread has worked.</summary>
    static double ThreadTime()
    {
        if (!OperatingSystem.IsLinux()) throw new PlatformNotSupportedException("Only Linux tells how long a thread has worked.");
        const int CurrentThread = 3;
        _ = GetTime(CurrentThread, out var time);
        return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern int GetTime(int clock, out TimeSpec time);

    [StructLayout(LayoutKind.Sequential)]
    readonly record struct TimeSpec(nint Seconds, nint Nanoseconds);
}
