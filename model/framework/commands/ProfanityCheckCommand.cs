/*
 * Carries one request and, when executed, picks the check by its text type, which also decides the
 * length limit: 100 for names, 1000 for texts.
 */
namespace Orlend.Sdk.Pipeline;

/// <summary>Has the service check a text that the player wrote.</summary>
public sealed class ProfanityCheckCommand : ModelCommand
{
    /// <summary>
    /// Leaves Request null; it must be set before Execute reads it.
    /// </summary>
    public ProfanityCheckCommand() { }

    public ProfanityCheckCommand(ProfanityCheckRequest request)
    {
        ArgumentNullException.ThrowIfNull(request);
        Request = request;
    }

    public ProfanityCheckRequest? Request { get; set; }

    public override void Execute(ModelCommandContext context)
    {
        var request = Request!;
        switch (request.TextType)
        {
            case ModerationValueType.Name: context.CheckName(request.Id, request.Text, request.TextLanguage); break;
            case ModerationValueType.Text: context.CheckText(request.Id, request.Text, request.TextLanguage); break;
            // A new moderation type needs its own case here, or its requests end in this
            // exception.
            default: throw new InvalidOperationException($"Unknown ModerationValueType {request.TextType}");
        }
    }
}
