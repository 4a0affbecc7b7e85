namespace Corvel.Model.Club.Commands;

using Newtonsoft.Json;

/// <summary>The leader changes what the club shows of itself.</summary>
public sealed class UpdateClubCommand : ModelCommand
{
    [JsonProperty] Guid _clubId;
    [JsonProperty] string _name = "";
    [JsonProperty] string _description = "";
    [JsonProperty] string _badge = "";
    [JsonProperty] int _requiredLevel;
    [JsonProperty] ProfanityStatus _nameProfanityStatus;
    [JsonProperty] ProfanityStatus _descriptionProfanityStatus;
    [JsonProperty] CorvelLanguageCode _languageCode;

    public UpdateClubCommand() { }

    public UpdateClubCommand(
        Guid clubId, string name, string description, string badge, int requiredLevel,
        ProfanityStatus nameProfanityStatus, ProfanityStatus descriptionProfanityStatus, CorvelLanguageCode languageCode)
    {
        UpdateClubSharedCommand.ThrowIfIncomplete(name, description, badge, requiredLevel);
        _clubId = clubId;
        _name = name;
        _description = description;
        _badge = badge;
        _requiredLevel = requiredLevel;
        _nameProfanityStatus = nameProfanityStatus;
        _descriptionProfanityStatus = descriptionProfanityStatus;
        _languageCode = languageCode;
    }

    public override void Execute(ModelCommandContext context) => context.PublishCommand(_clubId, new UpdateClubSharedCommand(
        _name, _description, _badge, _requiredLevel, _nameProfanityStatus, _descriptionProfanityStatus, _languageCode));
}

public sealed class UpdateClubSharedCommand : SharedCommand
{
    [JsonProperty] string _name = "";
    [JsonProperty] string _description = "";
    [JsonProperty] string _badge = "";
    [JsonProperty] int _requiredLevel;
    [JsonProperty] ProfanityStatus _nameProfanityStatus;
    [JsonProperty] ProfanityStatus _descriptionProfanityStatus;
    [JsonProperty] CorvelLanguageCode _languageCode;

    public UpdateClubSharedCommand() { }

    public UpdateClubSharedCommand(
        string name, string description, string badge, int requiredLevel,
        ProfanityStatus nameProfanityStatus, ProfanityStatus descriptionProfanityStatus, CorvelLanguageCode languageCode)
    {
        ThrowIfIncomplete(name, description, badge, requiredLevel);
        _name = name;
        _description = description;
        _badge = badge;
        _requiredLevel = requiredLevel;
        _nameProfanityStatus = nameProfanityStatus;
        _descriptionProfanityStatus = descriptionProfanityStatus;
        _languageCode = languageCode;
    }

    public override void Execute(SharedCommandContext context)
    {
        var club = (ClubSharedModel)context.SharedModel;
        if (!club.CanEdit(context.SenderId)) return;
        club.Name = _name;
        club.LanguageCode = _languageCode;
        club.Description = _description;
        club.Badge = _badge;
        club.RequiredLevel = _requiredLevel;
        club.NameProfanityStatus = _nameProfanityStatus;
        club.DescriptionProfanityStatus = _descriptionProfanityStatus;
        club.UpdateDiscoverable(context);
    }

    internal static void ThrowIfIncomplete(string name, string description, string badge, int requiredLevel)
    {
        if (string.IsNullOrEmpty(name))
            throw new ArgumentException("Argument name cannot be nul or empty", nameof(name));
        if (string.IsNullOrEmpty(description))
            throw new ArgumentException("Argument description cannot be null or empty", nameof(description));
        if (string.IsNullOrEmpty(badge))
            throw new ArgumentException("Argument badge cannot be null or empty", nameof(badge));
        if (requiredLevel < 1)
            throw new ArgumentException("Argument requiredLevel cannot be negative", nameof(requiredLevel));
    }
}
