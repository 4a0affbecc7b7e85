namespace Corvel.UI.Club.Profanity;

/// <summary>Asks the game service, and does not wait for ever.</summary>
public sealed class BroxProfanityChecker(IProfanityEvaluator evaluator, CancellationToken cancellationToken) : IProfanityChecker
{
    const int LongestWaitMs = 10000;

    public async Task<ProfanityStatus> CheckForProfanityAsync(string text, ModerationValueType valueType)
    {
        text = text.Trim();
        if (text.Length == 0) return ProfanityStatus.Clean;
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken);
        var answer = valueType == ModerationValueType.Name
            ? evaluator.EvaluateNameAsync(text, end.Token)
            : evaluator.EvaluateMessageAsync(text, end.Token);
        if (await Task.WhenAny(answer, Loop.Delay(LongestWaitMs, end.Token)) != answer && !cancellationToken.IsCancellationRequested)
        {
            await end.CancelAsync();
            return ProfanityStatus.Unchecked;
        }
        var status = await answer;
        await end.CancelAsync();
        return status switch
        {
            Orlend.Sdk.Pipeline.ProfanityStatus.Clean => ProfanityStatus.Clean,
            Orlend.Sdk.Pipeline.ProfanityStatus.Profane => ProfanityStatus.Profane,
            _ => ProfanityStatus.Unchecked,
        };
    }
}
