namespace Corvel.Model.Story;

/// <summary>Hides the diaries that are not out yet, until the game starts anew.</summary>
public sealed class ProcessDiaryReleaseDatesCommand : ModelCommand
{
    public override void Execute(ModelCommandContext context) =>
        context.GetStoryProvider().ProcessDiaryReleaseDates(context.Time);
}
