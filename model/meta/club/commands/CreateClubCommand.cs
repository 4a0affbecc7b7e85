namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>Founds a club, led by the player. The channel of its chat is there already.</summary>
public sealed class CreateClubCommand : ModelCommand
{
    [JsonProperty]
    public bool IsOpen { get; private set; }

    [JsonProperty]
    public string Name { get; private set; } = "";

    [JsonProperty]
    public CorvelLanguageCode LanguageCode { get; private set; }

    [JsonProperty]
    public string Description { get; private set; } = "";

    [JsonProperty]
    public string Badge { get; private set; } = "";

    [JsonProperty]
    public int RequiredLevel { get; private set; }

    [JsonProperty]
    public Guid ChatBrokerId { get; private set; }

    [JsonProperty]
    public ProfanityStatus NameProfanityStatus { get; private set; }

    [JsonProperty]
    public ProfanityStatus DescriptionProfanityStatus { get; private set; }

    [JsonProperty]
    public ModelRef<AvailabilityResolverModel>? AvailabilityResolverModel { get; private set; }

    public CreateClubCommand() { }

    public CreateClubCommand(
        IAvailabilityResolverModel resolverModel, bool isOpen, string name, CorvelLanguageCode languageCode, string description,
        string badge, int requiredLevel, Guid chatBrokerId, ProfanityStatus nameProfanityStatus, ProfanityStatus descriptionProfanityStatus)
    {
        resolverModel.ThrowIfNull(nameof(resolverModel));
        AvailabilityResolverModel = ((AvailabilityResolverModel)resolverModel).ToRef();
        IsOpen = isOpen;
        Name = name;
        LanguageCode = languageCode;
        Description = description;
        Badge = badge;
        RequiredLevel = requiredLevel;
        ChatBrokerId = chatBrokerId;
        NameProfanityStatus = nameProfanityStatus;
        DescriptionProfanityStatus = descriptionProfanityStatus;
    }

    public override void Execute(ModelCommandContext context)
    {
        AvailabilityResolverModel!.Ref!.ThrowIfLocked(FeatureUnlock.Club, nameof(CreateClubCommand));
        var club = new ClubSharedModel
        {
            Name = Name,
            LanguageCode = LanguageCode,
            Description = Description,
            ChatBrokerId = ChatBrokerId,
            Badge = Badge,
            RequiredLevel = RequiredLevel,
            BossTier = 1,
            NameProfanityStatus = NameProfanityStatus,
            DescriptionProfanityStatus = DescriptionProfanityStatus,
            CreationTimestamp = context.Time,
        };
        club.Initialize(new(context.PublicId, Guid.Empty, ClubMemberRole.Leader), IsOpen);
        context.CreateSharedModel(club);
    }
}
