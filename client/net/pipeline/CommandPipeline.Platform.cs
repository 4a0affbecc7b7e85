namespace Orlend.Sdk.Pipeline;

public enum AccountType : byte
{
    GameCenter = 1,
    GooglePlay = 2,
}

public sealed partial class CommandPipeline
{
    Action<Guid, Guid>? _accountRequest;

    // --- The client's reports about itself ---

    public void SendClientAnalytics(IClientAnalyticsEvent clientAnalyticsEvent) =>
        SendClientAnalytics([clientAnalyticsEvent.GetClientAnalyticsPayload()], null);

    /// <summary>Uploads packages in one frame; the callback runs when the service has them.</summary>
    public void SendClientAnalytics(IEnumerable<byte[]> clientPackages, Action<BroxMessageReader>? sendClientAnalyticsCallback)
    {
        var packages = clientPackages.ToArray();
        if (OnSendAnalytics is { } listeners)
        {
            foreach (var package in packages)
                listeners(ClientAnalyticsExtensions.UnwrapClientAnalyticsPayload(package));
        }

        var wrapper = new CommandWrapper { Sequence = _sequence + 1, Time = NetworkTime, ResultCallback = sendClientAnalyticsCallback };
        using (var frame = BroxMessageBuilder.Command())
        {
            frame.Write(PlatformCommand.ClientAnalytics).Write(wrapper.Sequence).Write(wrapper.Time);
            foreach (var package in packages)
                frame.Write(package);
            wrapper.Payload = frame.BuildCopy();
        }
        _sequence++;
        QueueAndDispatch(wrapper);
    }

    public async Task SendClientAnalyticsAsync(ArraySegment<ArraySegment<byte>> clientPackages, CancellationToken cancellationToken)
    {
        var acknowledged = new TaskCompletionSource();
        using var registration = cancellationToken.Register(() => acknowledged.TrySetCanceled(cancellationToken));
        SendClientAnalytics(
            clientPackages.Where(package => package.Count > 0).Select(package => package.ToArray()), _ => acknowledged.TrySetResult());
        await acknowledged.Task;
    }

    /// <summary>Tells the service where this device can be reached when the game is closed.</summary>
    public void RegisterPnsHandle(string pnsHandle)
    {
        _log.Trace(() => "RegisterPnsHandle");
        var wrapper = new CommandWrapper { Sequence = _sequence + 1, Time = NetworkTime };
        using (var frame = BroxMessageBuilder.Command())
            wrapper.Payload = frame.Write(PlatformCommand.NotificationRegister).Write(wrapper.Sequence).Write(wrapper.Time)
                .Write(Guid.NewGuid()).Write(pnsHandle).BuildCopy();
        _sequence++;
        QueueAndDispatch(wrapper);
    }

    // --- Linked accounts ---

    /// <summary>Links a platform account to the player; the callback receives restore token and public id.</summary>
    public void AccountEnable(AccountType type, string id, Action<Guid, Guid> onEnableAccount)
    {
        _accountRequest = onEnableAccount;
        using var frame = BroxMessageBuilder.Command();
        Dispatch(frame.Write(PlatformCommand.AccountEnableV3).Write((byte)type).Write(id).Write(_deviceToken ?? []).BuildCopy());
    }

    public void AccountRestore(Guid restoreToken) => SendRestoreToken(PlatformCommand.AccountRestore, restoreToken);

    public void AccountOverwrite(Guid restoreToken) => SendRestoreToken(PlatformCommand.AccountOverwrite, restoreToken);

    void SendRestoreToken(PlatformCommand kind, Guid restoreToken)
    {
        using var frame = BroxMessageBuilder.Command();
        Dispatch(frame.Write(kind).Write(restoreToken).BuildCopy());
    }

    void OnAccountEnable(BroxMessageReader reader)
    {
        if (!reader.ReadBool()) return;
        var restoreToken = reader.HasMoreData ? reader.ReadGuid() : Guid.Empty;
        var publicId = reader.HasMoreData ? reader.ReadGuid() : Guid.Empty;
        if (_accountRequest is null)
            throw new InvalidOperationException("The service linked an account that nobody asked for.");
        _accountRequest(restoreToken, publicId);
    }

    // --- What the platform's services answer ---

    void HandleGetLeaderboard(BroxMessageReader reader)
    {
        var (id, count, skip) = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());
        var entries = new List<LeaderboardEntry>();
        while (reader.HasMoreData)
            entries.Add(new() { Id = reader.ReadString(), Score = reader.ReadInt32() });
        OnGetLeaderboard(id, count, skip, entries);
    }

    void HandleModerationResponse(BroxMessageReader reader)
    {
        var requestId = reader.ReadInt64();
        var type = ReadDefined<ModerationValueType>(reader, "Unknown moderation value type '{0}'");
        var status = ReadDefined<ModerationStatus>(reader, "Unknown moderation status '{0}'");
        OnModerationResponse(type == ModerationValueType.Text
            ? new TextModerationResponse { RequestId = requestId, Status = status, Type = type, ModeratedText = reader.ReadString() }
            : new NameModerationResponse { RequestId = requestId, Status = status, Type = type });
    }

    void HandleCallback(BroxMessageReader reader)
    {
        var callback = (PlatformCallback)reader.ReadByte();
        switch (callback)
        {
            case PlatformCallback.Leaderboard: HandleLeaderboardCallback(reader); break;
            case PlatformCallback.Analytics: HandleAnalyticsCallback(reader); break;
            default: throw new InvalidOperationException($"Received unknown platform callback {callback}");
        }
    }

    void HandleAnalyticsCallback(BroxMessageReader reader)
    {
        reader.ReadInt64();
        var status = (AnalyticsResponseStatus)reader.ReadByte();
        var (type, value) = status == AnalyticsResponseStatus.OK
            ? ((AnalyticsValueType)reader.ReadByte(), reader.ReadInt32())
            : (AnalyticsValueType.Unknown, 0);
        OnAnalyticsValueResponse(status, type, value);
    }

    void HandleLeaderboardCallback(BroxMessageReader reader)
    {
        var requestId = reader.ReadInt64();
        var status = ReadDefined<LeaderboardResponseStatus>(reader, "Unknown leaderboard response status '{0}'");
        var valueType = (LeaderboardValueType)reader.ReadByte();
        var (leaderboardId, entryId) = (reader.ReadString(), reader.ReadString());
        if (valueType != LeaderboardValueType.Position)
            throw new InvalidOperationException($"Unexpected leaderboard value type '{valueType}'");
        var index = status == LeaderboardResponseStatus.OK ? unchecked((int)reader.ReadUInt32()) : -1;
        OnLeaderboardGetEntryIndex(requestId, status, leaderboardId, entryId, index);
    }

    static T ReadDefined<T>(BroxMessageReader reader, string unknownText) where T : struct, Enum
    {
        var number = reader.ReadByte();
        var value = (T)Enum.ToObject(typeof(T), number);
        return Enum.IsDefined(value) ? value : throw new InvalidOperationException(string.Format(unknownText, number));
    }
}
