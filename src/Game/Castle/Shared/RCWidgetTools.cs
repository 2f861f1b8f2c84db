using System.Collections;

namespace Keepfall.Game;

/// <summary>The client's side of the shared castles: their calls, the pages fetched so far, and the layout that waits for the editor.</summary>
public static class RCWidgetTools
{
    const int CastlesPerPage = 15, CommentsPerPage = 20;

    [OfPlayer] static readonly Dictionary<RCType, List<RCEntry>> CASTLES = [];
    [OfPlayer] static string USE_CASTLE_STR = "";
    [OfPlayer] static int? USE_RCASTLE_ID;

    /// <summary>Passes on the part of a list that was fetched so far, and fetches the first page if there is none. The list is empty if that fails.</summary>
    public static void GetCastleDataByType(RCType type, Action<List<RCEntry>> callBack)
    {
        if (CASTLES.TryGetValue(type, out var known)) callBack(known);
        else GetRecommendCastleCallBack(type, page => callBack(page ?? []));
    }

    /// <summary>Fetches a list's next page. If the ranking has moved meanwhile, the screen starts the list anew instead.</summary>
    /// <param name="callBack">Gets null when the call fails.</param>
    public static void GetRecommendCastleCallBack(RCType type, Action<List<RCEntry>?> callBack)
    {
        var known = CASTLES.GetValueOrDefault(type) ?? [];
        var first = known.Count == 0 ? 1 : known.Max(entry => entry.RankId) + 1;
        Call("GetRecomCastle", [(int)type, first, first + CastlesPerPage - 1], Add, () => callBack(null));

        void Add(object? reply)
        {
            var me = ZUserData.instance?.userId;
            List<RCEntry> page = [.. Tables(reply).Select(row => new RCEntry(row))
                .OrderByDescending(entry => type == RCType.EveryWeek && entry.UserId == me).ThenBy(entry => entry.RankId)];
            if (page.Exists(entry => known.Exists(old => old.UserId == entry.UserId)))
            {
                Reload(type);
                return;
            }
            CASTLES[type] = [.. known, .. page];
            callBack(page);
        }
    }

    /// <param name="callBack">Gets the ids of the parts that the player lacks, and the first comments: the hot one, the own one, the newest.</param>
    public static void GetRecommendCastleInfoCallBack(RCType type, RCEntry castle, Action<int[], List<RCInfoCommentData>> callBack) =>
        Call("GetRecomCastleInfo", [(int)type, castle.RankId, castle.Id], reply => GetCastleComments(castle, 1, newest =>
        {
            var info = reply as Hashtable ?? [];
            List<RCInfoCommentData> comments = [];
            if (info["hot_pinglun"] is Hashtable hot) comments.Add(new(hot, SkillCommonetType.Hot));
            if (info["my_pinglun"] is Hashtable own) comments.Add(new(own, SkillCommonetType.My));
            callBack([.. (info["no_com"] as IEnumerable ?? Array.Empty<int>()).Cast<object>().Select(Convert.ToInt32)], [.. comments, .. newest ?? []]);
        }));

    /// <param name="callBack">Gets the page that starts with the rank <paramref name="first"/>; null when the call fails.</param>
    public static void GetCastleComments(RCEntry castle, int first, Action<List<RCInfoCommentData>?> callBack) =>
        Call("GetRecomCastlePinglun", [castle.Id, first, first + CommentsPerPage - 1],
            reply => callBack([.. Tables(reply).Select(row => new RCInfoCommentData(row, SkillCommonetType.CurrentNew))]), () => callBack(null));

    public static void LikeRecommendCastleCallBack(RCEntry castle, Action callback) => Call("DianzanCastle", [castle.Id], _ =>
    {
        foreach (var entry in Listings(castle))
        {
            entry.Likes++;
            entry.IsLiked = true;
        }
        callback();
    });

    /// <param name="replaces">The player has commented on the castle before.</param>
    public static void CommentRecommendCastleCallBack(RCEntry castle, string content, bool replaces, Action callback) =>
        Call("PinglunCastle", [castle.Id, content], _ =>
        {
            foreach (var entry in replaces ? [] : Listings(castle)) entry.Comments++;
            callback();
        });

    public static void LikeCommentRecommendCastleCallBack(RCEntry castle, RCInfoCommentData comment, Action callback, Action failed) =>
        Call("DianzanPinglunContent", [(int)comment.type, castle.RankId, castle.Id, comment.data.GetVal("id", 0)], _ => callback(), failed);

    /// <summary>Asks twice, then uploads the layout in use.</summary>
    public static void UpUseCastleInfoToRecommend()
    {
        if (ZUITool.instance is not { } ui || ZUserData.instance is not { } player) return;
        var price = GamePara.gameConfig.GetVal("castle_selection_cost", 0);
        if (player.GetUserField(UserDataFieldType.金币) < price) ui.ShowMessage(Language.Get(LanguageValueType.城堡推荐上传金币不足提示));
        else Ask(LanguageValueType.城堡推荐上传规则, () => Ask(LanguageValueType.城堡推荐上传消耗提示, Upload));

        void Ask(LanguageValueType text, Action then) => ui.DialogOpen(Language.Get((int)text, price), then, cancelBtn: true);

        void Upload() => Call("UpLoadCastle", [player.GetCastleData(WidgetEntranceType.正常界面).GetVal("is_castle", 1)], _ =>
        {
            player.FlushUserInfo(static () => RecommendCastleWidght.instance?.FlushMoney());
            CASTLES.Clear();
            Reload(RCType.EveryWeek);
        });
    }

    /// <summary>Keeps a layout for the editor.</summary>
    public static void UseCastleData(RCEntry castle)
    {
        USE_RCASTLE_ID = castle.Id;
        USE_CASTLE_STR = PlacedPart.ToJson(castle.Layout);
    }

    public static bool CurrentIsUse(RCEntry castle) => USE_RCASTLE_ID == castle.Id;

    /// <summary>Takes the layout text that waits for the editor. Empty if there is none.</summary>
    public static string GetUseCastleStr() => Interlocked.Exchange(ref USE_CASTLE_STR, "");

    /// <summary>Forgets the lists. A layout that waits for the editor stays.</summary>
    public static void ClearAllData()
    {
        CASTLES.Clear();
        USE_RCASTLE_ID = null;
    }

    internal static IEnumerable<Hashtable> Tables(object? list) => (list as IEnumerable)?.OfType<Hashtable>() ?? [];

    /// <summary>The entries of a castle in all lists.</summary>
    static IEnumerable<RCEntry> Listings(RCEntry castle) => CASTLES.Values.SelectMany(list => list).Where(entry => entry.Id == castle.Id).Union([castle]);

    static void Reload(RCType type)
    {
        CASTLES.Remove(type);
        RecommendCastleWidght.instance?.ShowData();
    }

    static void Call(string method, object?[] arguments, Action<object?> done, Action? failed = null) => ZServer.instance?.Call(method, (code, reply) =>
    {
        if (code == 0) done(reply);
        else failed?.Invoke();
    }, arguments);
}
