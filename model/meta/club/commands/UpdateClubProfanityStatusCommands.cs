namespace Corvel.Model.Club.Commands;

using Newtonsoft.Json;

/// <summary>Tells the club what the moderation says about its name. A profane one is taken away.</summary>
public sealed class UpdateClubNameProfanityStatusCommand(Guid clubId, ProfanityStatus nameProfanityStatus) : ModelCommand
{
    [JsonProperty] Guid _clubId = clubId;
    [JsonProperty] ProfanityStatus _nameProfanityStatus = nameProfanityStatus;

    public UpdateClubNameProfanityStatusCommand() : this(default, default) { }

    public override void Execute(ModelCommandContext context) =>
        context.PublishCommand(_clubId, new UpdateClubNameProfanityStatusSharedCommand(_nameProfanityStatus));
}

public sealed class UpdateClubNameProfanityStatusSharedCommand(ProfanityStatus nameProfanityStatus) : SharedCommand
{
    const int LengthOfNameInNumbers = 3;

    [JsonProperty] ProfanityStatus _nameProfanityStatus = nameProfanityStatus;

    public UpdateClubNameProfanityStatusSharedCommand() : this(default) { }

    /// <summary>Only the leader's word counts, who also gave the name.</summary>
    public override void Execute(SharedCommandContext context)
    {
        var club = (ClubSharedModel)context.SharedModel;
        if (!club.CanEdit(context.SenderId)) return;
        club.NameProfanityStatus = _nameProfanityStatus;
        if (_nameProfanityStatus == ProfanityStatus.Profane)
            (club.Name, club.LanguageCode) = ("Club " + context.SharedModelId.ToString()[..LengthOfNameInNumbers], CorvelLanguageCode.en_US);
    }
}

/// <summary>Tells the club what the moderation says about its description. A profane one is taken away.</summary>
public sealed class UpdateClubDescriptionProfanityStatusCommand(
    Guid clubId, ProfanityStatus descriptionProfanityStatus) : ModelCommand
{
    [JsonProperty] Guid _clubId = clubId;
    [JsonProperty] ProfanityStatus _descriptionProfanityStatus = descriptionProfanityStatus;

    public UpdateClubDescriptionProfanityStatusCommand() : this(default, default) { }

    public override void Execute(ModelCommandContext context) =>
        context.PublishCommand(_clubId, new UpdateClubDescriptionProfanityStatusSharedCommand(_descriptionProfanityStatus));
}

public sealed class UpdateClubDescriptionProfanityStatusSharedCommand(ProfanityStatus descriptionProfanityStatus) : SharedCommand
{
    [JsonProperty] ProfanityStatus _descriptionProfanityStatus = descriptionProfanityStatus;

    public UpdateClubDescriptionProfanityStatusSharedCommand() : this(default) { }

    public override void Execute(SharedCommandContext context)
    {
        var club = (ClubSharedModel)context.SharedModel;
        if (!club.CanEdit(context.SenderId)) return;
        club.DescriptionProfanityStatus = _descriptionProfanityStatus;
        if (_descriptionProfanityStatus == ProfanityStatus.Profane) club.Description = "";
    }
}
