namespace Corvel.Tutorial;

using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>
/// One step of a tutorial. Its class is named by the record's type; the record's parameters say the rest. A step is made for
/// one run and gets its services right before it begins.
/// </summary>
public abstract partial class TutorialStepBase
{
    static readonly Dictionary<string, Type> Types = typeof(TutorialStepBase).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(TutorialStepBase)) && !type.IsAbstract).ToDictionary(type => type.Name);

    TutorialStepData _data = null!;

    public string StepId => _data.Id;

    protected string Param1 => _data.Param1;
    protected string Param2 => _data.Param2;
    protected string Param3 => _data.Param3;
    protected string Param4 => _data.Param4;

    /// <summary>The tutorial was stopped: nobody waits any more.</summary>
    protected bool IsExiting { get; private set; }

    /// <exception cref="InvalidOperationException">No step is called so.</exception>
    public static void CheckType(TutorialStepData data)
    {
        if (!Types.ContainsKey(data.StepType))
            throw new InvalidOperationException($"Unknown step type {data.StepType}");
    }

    public static TutorialStepBase CreateStep(TutorialStepData data)
    {
        CheckType(data);
        var step = (TutorialStepBase)Activator.CreateInstance(Types[data.StepType])!;
        step._data = data;
        return step;
    }

    /// <summary>Ends when the step is done.</summary>
    public abstract Task ExecuteAsync(CancellationToken token);

    public virtual void ExitStep() => IsExiting = true;

    /// <summary>Asks once a frame, and at once.</summary>
    protected async Task WaitAsync(Func<bool> condition, CancellationToken token)
    {
        while (!condition() && !IsExiting)
        {
            await Loop.NextFrame();
            token.ThrowIfCancellationRequested();
        }
    }

    protected static int ToNumber(string parameter) => int.Parse(parameter, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);

    protected static bool ToSwitch(string parameter) => bool.Parse(parameter);

    /// <summary>No text means no.</summary>
    protected static bool ToOptionalSwitch(string parameter) => parameter.Length > 0 && bool.Parse(parameter);

    /// <summary>"Hero_One,Hero_Two".</summary>
    protected static IReadOnlyList<string> ToIds(string parameter) => [.. IdPattern().Matches(parameter).Select(match => match.Groups[1].Value)];

    /// <summary>"Coins(100),Dust(5)".</summary>
    protected static IReadOnlyList<(string Id, long Amount)> ToAmounts(string parameter) =>
        [.. IdValuePattern().Matches(parameter).Select(match => (match.Groups[1].Value, long.Parse(match.Groups[2].Value, CultureInfo.InvariantCulture)))];

    [GeneratedRegex(@"(\w+)(,|.*$)", RegexOptions.CultureInvariant)]
    private static partial Regex IdPattern();

    [GeneratedRegex(@"(\w+)\((\d+)", RegexOptions.CultureInvariant)]
    private static partial Regex IdValuePattern();
}
