using System.Collections;

namespace Keepfall.Game;

/// <summary>What servers give, as a list of prizes.</summary>
public sealed partial class ZUITool
{
    /// <summary>Reads a table of prizes, and has the player's data fetched anew where they changed it.</summary>
    public List<Prize> GetAllPrize(Hashtable? data)
    {
        var prizes = HashtableToPrizes(data);
        ZUserData.instance?.FlushData(prizes);
        return prizes;
    }

    /// <summary>Reads a table of prizes and leaves chests closed: each is a prize, and its table and number are handed out to open it later.</summary>
    public List<Prize> GetAllPrize(Hashtable? data, out List<Hashtable> boxPrize, out List<int> boxIds)
    {
        boxPrize = PrizeTable.ChestsOf(data);
        boxIds = boxPrize.ConvertAll(PrizeTable.ChestId);
        return PrizeTable.Read(data, chestsStayClosed: true);
    }

    /// <summary>Only reads them; what chests hold counts as given.</summary>
    public List<Prize> HashtableToPrizes(Hashtable? data) => PrizeTable.Read(data, chestsStayClosed: false);

    /// <summary>What lies in a mail.</summary>
    /// <param name="isGetBefore">The player hasn't taken it yet.</param>
    public static List<Prize> GetMailAwards(Hashtable? data, bool isGetBefore) => MailPrizeTable.Read(data, isGetBefore);
}
