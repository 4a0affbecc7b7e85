namespace Corvel.Model.Club.Commands;

using Newtonsoft.Json;

/// <summary>Tells the club what the moderation says about its name. A profane one is taken away.</summary>
public sealed class UpdateClubNameProfanityStatusCommand : ModelCommand
{
    [JsonProperty]
    Guid _clubId;

    [JsonProperty]
    ProfanityStatus _nameProfanityStatus;

    public UpdateClubNameProfanityStatusCommand()
    {
    }

    public UpdateClubNameProfanityStatusCommand(Guid clubId, ProfanityStatus nameProfanityStatus) =>
        (_clubId, _nameProfanityStatus) = (clubId, nameProfanityStatus);

    public override void Execute(ModelCommandContext context) =>
        context.PublishCommand(_clubId, new UpdateClubNameProfanityStatusSharedCommand(_nameProfanityStatus));
}

public sealed class UpdateClubNameProfanityStatusSharedCommand : SharedCommand
{
    const int LengthOfNameInNumbers = 3;

    [JsonProperty]
    ProfanityStatus _nameProfanityStatus;

    public UpdateClubNameProfanityStatusSharedCommand()
    {
    }

    public UpdateClubNameProfanityStatusSharedCommand(ProfanityStatus nameProfanityStatus) => _nameProfanityStatus = nameProfanityStatus;

    /// <summary>Only the leader's word counts, who also gave the name.</summary>
    public override void Execute(SharedCommandContext context)
    {
        var club = (ClubSharedModel)context.SharedModel;
        if (!club.CanEdit(context.SenderId))
            return;
        club.NameProfanityStatus = _nameProfanityStatus;
        if (_nameProfanityStatus == ProfanityStatus.Profane)
            (club.Name, club.LanguageCode) = ("Club " + context.SharedModelId.ToString()[..LengthOfNameInNumbers], CorvelLanguageCode.en_US);
    }
}

/// <summary>Tells the club what the moderation says about its description. A profane one is taken away.</summary>
public sealed class UpdateClubDescriptionProfanityStatusCommand : ModelCommand
{
    [JsonProperty]
    Guid _clubId;

    [JsonProperty]
    ProfanityStatus _descriptionProfanityStatus;

    public UpdateClubDescriptionProfanityStatusCommand()
    {
    }

    public UpdateClubDescriptionProfanityStatusCommand(Guid clubId, ProfanityStatus descriptionProfanityStatus) =>
        (_clubId, _descriptionProfanityStatus) = (clubId, descriptionProfanityStatus);

    public override void Execute(ModelCommandContext context) =>
        context.PublishCommand(_clubId, new UpdateClubDescriptionProfanityStatusSharedCommand(_descriptionProfanityStatus));
}

public sealed class UpdateClubDescriptionProfanityStatusSharedCommand : SharedCommand
{
    [JsonProperty]
    ProfanityStatus _descriptionProfanityStatus;

    public UpdateClubDescriptionProfanityStatusSharedCommand()
    {
    }

    public UpdateClubDescriptionProfanityStatusSharedCommand(ProfanityStatus descriptionProfanityStatus) =>
        _descriptionProfanityStatus = descriptionProfanityStatus;

    public override void Execute(SharedCommandContext context)
    {
        var club = (ClubSharedModel)context.SharedModel;
        if (!club.CanEdit(context.SenderId))
            return;
        club.DescriptionProfanityStatus = _descriptionProfanityStatus;
        if (_descriptionProfanityStatus == ProfanityStatus.Profane)
            club.Description = "";
    }
}
