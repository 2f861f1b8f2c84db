using System.Collections;

namespace Keepfall.Game;

/// <summary>Parsing server rewards into prize lists.</summary>
public sealed partial class ZUITool
{
    /// <summary>Parses a prize table and reloads the player data that it affects.</summary>
    public List<Prize> GetAllPrize(Hashtable? data)
    {
        var prizes = HashtableToPrizes(data);
        ZUserData.instance?.FlushData(prizes);
        return prizes;
    }

    /// <summary>Parses a prize table, leaving chests closed; their tables and ids are returned so that they can be opened later.</summary>
    public List<Prize> GetAllPrize(Hashtable? data, out List<Hashtable> boxPrize, out List<int> boxIds)
    {
        boxPrize = PrizeTable.ChestsOf(data);
        boxIds = boxPrize.ConvertAll(PrizeTable.ChestId);
        return PrizeTable.Read(data, chestsStayClosed: true);
    }

    /// <summary>Parses a prize table without reloading player data; chests are replaced by their contents.</summary>
    public List<Prize> HashtableToPrizes(Hashtable? data) => PrizeTable.Read(data, chestsStayClosed: false);

    /// <summary>A mail's attachments.</summary>
    /// <param name="isGetBefore">True while the attachments are unclaimed.</param>
    public static List<Prize> GetMailAwards(Hashtable? data, bool isGetBefore) => MailPrizeTable.Read(data, isGetBefore);
}
