namespace Corvel.Client.Tests.Content;

/// <summary>Is there a text for everything that a club may answer, and for every role in it?</summary>
sealed class SilentClubs : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var texts = ShippedContent.GetTexts(content.Game);
        return from answer in (IEnumerable<(object Name, string Key)>)
               [
                   .. Answers<MembershipResult>("Club.Join.From.Popup.Error.{0}.Description", MembershipResult.Succeeded),
                   .. Answers<ClubValidatorResult>("Club.Join.Error.{0}.Description", ClubValidatorResult.Valid),
                   .. Answers<ClubMemberRole>("Club.{0}"),
               ]
               where !texts.ContainsKey(answer.Key)
               select $"Clubs: nobody hears of {answer.Name}. Write \"{answer.Key}\" in JsonLocalizationData/en-US/clubs.json";
    }

    static IEnumerable<(object, string)> Answers<T>(string key, params T[] silent) where T : struct, Enum =>
        Enum.GetValues<T>().Except(silent).Select(answer => ((object)answer, string.Format(null, key, answer)));
}
