using System.Collections;

namespace Keepfall.Game;

/// <summary>The prize wheel and the rewards for adverts. Nothing is cached: the panel loads the state when it opens.</summary>
public sealed partial class ZUserData
{
    /// <param name="callback">Gets the turns left ("times"), the prizes won ("get_list"), the adverts seen ("get_num") and the day's "left_time".</param>
    public QelRequest GetTurntableInfo(Action<Hashtable> callback) => Ask("GetTurntableInfo", [], Record, callback, mask: false);

    /// <param name="callback">Gets the "index" of the prize, from 1, and its table "prize".</param>
    public QelRequest GetTurntablePrize(Action<Hashtable> callback) => Ask("GetTurntablePrize", [], Record, callback);

    public QelRequest GetAdPrize(Action<Hashtable> callback) => Ask("GetAdPrize", [], Record, callback);
}
