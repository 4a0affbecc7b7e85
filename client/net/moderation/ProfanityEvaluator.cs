namespace Orlend.Sdk.Pipeline;

using System.Collections.Concurrent;

/// <summary>What may become of a text.</summary>
public enum ProfanityStatus
{
    Clean = 0,
    Profane = 1,
    Error = 2,
}

public interface IProfanityEvaluator
{
    Task<ProfanityStatus> EvaluateNameAsync(string name, CancellationToken token);

    Task<ProfanityStatus> EvaluateMessageAsync(string message, CancellationToken token);
}

/// <summary>Asks for verdicts and waits for them; a passing failure of the service is tried once more.</summary>
public sealed class ProfanityEvaluator : IProfanityEvaluator, IDisposable
{
    const int MaxRetries = 1;
    const int LongestName = 100;
    const int LongestMessage = 1000;

    readonly CommandPipeline _commandPipeline;
    readonly string _textLanguage;
    readonly ConcurrentDictionary<long, (ProfanityCheckRequest Request, TaskCompletionSource<ModerationResponse> Answer)> _moderationTasks = [];

    public ProfanityEvaluator(CommandPipeline commandPipeline, string? language)
    {
        ArgumentNullException.ThrowIfNull(commandPipeline);
        _commandPipeline = commandPipeline;
        _textLanguage = string.IsNullOrEmpty(language) ? ProfanityCheckRequest.AnyLanguage : language;
        _commandPipeline.OnModerationResponse += HandleModerationResponse;
    }

    public Task<ProfanityStatus> EvaluateNameAsync(string name, CancellationToken token) => name is { Length: >= 1 and <= LongestName }
        ? EvaluateAsync(name, ModerationValueType.Name, token)
        : throw new ArgumentException("Length must be between 1-100 characters", nameof(name));

    public Task<ProfanityStatus> EvaluateMessageAsync(string message, CancellationToken token) => message is { Length: >= 1 and <= LongestMessage }
        ? EvaluateAsync(message, ModerationValueType.Text, token)
        : throw new ArgumentException("Length must be between 1-1000 characters", nameof(message));

    public void Dispose() => _commandPipeline.OnModerationResponse -= HandleModerationResponse;

    public static ProfanityStatus ToProfanityStatus(ModerationStatus status) => status switch
    {
        ModerationStatus.Pass => ProfanityStatus.Clean,
        ModerationStatus.Fail => ProfanityStatus.Profane,
        _ when Enum.IsDefined(status) => ProfanityStatus.Error,
        _ => throw new InvalidOperationException($"Unknown ModerationStatus {status}"),
    };

    async Task<ProfanityStatus> EvaluateAsync(string text, ModerationValueType valueType, CancellationToken token)
    {
        var answer = new TaskCompletionSource<ModerationResponse>();
        using var registration = token.Register(() => answer.TrySetCanceled(token));
        Ask(new(valueType, text, _textLanguage), answer);
        return ToProfanityStatus((await answer.Task).Status);
    }

    void Ask(ProfanityCheckRequest request, TaskCompletionSource<ModerationResponse> answer)
    {
        _moderationTasks[request.Id] = (request, answer);
        _commandPipeline.ExecuteCommand(new ProfanityCheckCommand(request));
    }

    void HandleModerationResponse(ModerationResponse response)
    {
        if (!_moderationTasks.TryRemove(response.RequestId, out var waiting)) return;
        var passing = response.Status is ModerationStatus.Timeout or ModerationStatus.TooManyRequests or ModerationStatus.Error;
        if (passing && waiting.Request.RetryCount < MaxRetries)
        {
            waiting.Request.Retry();
            Ask(waiting.Request, waiting.Answer);
            return;
        }
        waiting.Answer.TrySetResult(response);
    }
}
