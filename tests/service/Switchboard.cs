/*
 * Reads orders line by line on a thread of its own and carries out each before it reads the next.
 * Obey splits off the first word and hands the rest to the host, the service, the clock or the
 * windows; find, look and help go through Ask to a SupportDesk. An unknown order or a badly
 * written value is answered with the list of orders.
 */
namespace Corvel.Service;

using System.Globalization;

/// <summary>Lets whoever sits at the service's terminal disturb the line and set the clock.</summary>
sealed class Switchboard(ServiceHouse house, ServiceClock clock, Visitors visitors)
{
    const string Orders = """
        cut 15          break every line, and let none be had for 15 seconds
        tunnel 15       let nothing through for 15 seconds
        slow 50         carry 50 KB a second; slow 0 as much as can be
        restart 5       close the service, and open it again after 5 seconds: it knows its players, and no session
        refuse WHY      take nobody in, and say why; refuse alone ends that
        newer           tell every window that there is a newer game
        clock 03:55     set the clock, and let all begin anew
        mend            send the damaged parcel whole from now on
        open Agnes      open a window for a player; open Agnes tablet on another device of hers
        find kiln       find players by their names, numbers, clubs and chapters
        look Agnes      list what can be seen of a player; look Agnes Characters shows it
        help            list what can be done for a player; help "Agnes Kiln" InboxMessage {"Title": "Sorry"} does it
        """;

    /// <summary>Orders may come until the program ends. Where nobody can type there are none.</summary>
    public void Listen()
    {
        // The thread below is a background one, so waiting for input does not keep the program
        // alive; it ends when the input does.
        Console.WriteLine($"You can type:\n{Orders}");
        new Thread(() =>
        {
            while (Console.ReadLine() is { } order) Obey(order.Trim());
        }) { IsBackground = true }.Start();
    }

    void Obey(string order)
    {
        // "slow 50" gives slow and 50; "mend" gives mend and an empty value.
        var (what, value) = order.Split(' ', 2) is [var word, var rest] ? (word, rest) : (order, "");
        try
        {
            switch (what)
            {
                case "cut": house.Host.Cut(Seconds(value)); break;
                case "tunnel": house.Host.FallSilent(Seconds(value)); break;
                case "slow": house.Host.BytesPerSecond = int.Parse(value, CultureInfo.InvariantCulture) * 1024; break;
                // Waits here, so that the next order is read only when the restart is through.
                case "restart": house.RestartAsync(Seconds(value)).GetAwaiter().GetResult(); break;
                case "refuse": house.Service.Refusal = value.Length == 0 ? null : (CreateSessionStatus.InternalServerError, value); break;
                case "newer": house.Service.EndSessions(ServerStatusKind.UpgradeVersion); break;
                case "clock":
                    // Comes first: a badly written time throws before any session is ended, and
                    // the sessions that follow begin on the new clock.
                    clock.Set(TimeOnly.Parse(value, CultureInfo.InvariantCulture));
                    house.Service.EndSessions();
                    break;
                case "mend": house.Damage.Mend(); break;
                // "open Agnes old tablet" gives the name Agnes and the device "old tablet".
                case "open": visitors.Open(value.Split(' ')[0], string.Join(' ', value.Split(' ').Skip(1))); break;
                // Returns instead of breaking, as do the next two: Ask prints the answer, and the
                // order is not told to the service's log line below.
                case "find": Ask(desk => desk.Find(value)); return;
                case "look": Ask(desk => desk.Look(value)); return;
                case "help": Ask(desk => desk.Help(value)); return;
                default: Console.WriteLine(Orders); return;
            }
            house.Service.Tell($"> {order}");
        }
        catch (FormatException)
        {
            Console.WriteLine(Orders);
        }
    }

    void Ask(Func<SupportDesk, string> question)
    {
        try
        {
            Console.WriteLine(house.Service.Ask(() => question(new(house.Service))));
        }
        catch (KeyNotFoundException unknown)
        {
            Console.WriteLine(unknown.Message);
        }
    }

    /// <summary>
    /// Takes fractions with a point, such as 1.5; an empty or unreadable value throws
    /// FormatException, upon which Obey prints the orders.
    /// </summary>
    static TimeSpan Seconds(string value) => TimeSpan.FromSeconds(double.Parse(value, CultureInfo.InvariantCulture));
}
