using System.Collections;

namespace Keepfall.Game;

/// <summary>Opening chests.</summary>
public sealed partial class ZUITool
{
    /// <summary>Server calls by open type: timer, key, gems. Unknown types use gems.</summary>
    static readonly string[] openBoxCalls = ["GetPvpBoxPrize", "GetBoxPrizeByKey", "GetBoxPrizeByGem"];

    /// <summary>Plays the opening of a chest with the given contents.</summary>
    public BoxOpenWidget? OpenBox(Hashtable boxData, int boxId, UiRect? start = null)
    {
        var isUp = boxData.GetVal("is_up", 0);
        boxData.Remove("is_up");
        return OpenBox(GetAllPrize(boxData), isUp, boxId, start);
    }

    /// <param name="isUp">1 marks a chest with a bonus.</param>
    /// <param name="start">Where the chest flies in from.</param>
    public BoxOpenWidget? OpenBox(List<Prize> prizes, int isUp, int boxId, UiRect? start)
    {
        var screen = Present<BoxOpenWidget>();
        screen?.Open(prizes, isUp, boxId, start);
        if (screen is null) ShowPrizeTip(prizes, trans: start);
        return screen;
    }

    /// <summary>Asks the server to open a chest of the home screen.</summary>
    /// <param name="openType">How it is paid for: 0 its time is up, 1 a key, 2 gems.</param>
    public void OpenFightBoxShow(int boxId, int boxIndex, int openType) => StartRoutine(OpenBoxTask(boxId, boxIndex, openType));

    IEnumerator OpenBoxTask(int boxId, int boxIndex, int openType)
    {
        if (ZServer.instance is not { } server) yield break;
        var request = server.Invok(openBoxCalls[openType is 0 or 1 ? openType : ^1], boxIndex);
        yield return request;
        if (request.code != 0 || request.data is not Hashtable box) yield break;
        ZUserData.instance?.FlushUserKey();
        ZUserData.instance?.FlushUserBoxsInfos();
        RemoveBoxShareAnim("mainBoxCanOpen" + boxIndex);
        OpenBox(box, boxId);
    }

    /// <summary>Opens chests one after the other.</summary>
    IEnumerator OpenBoxTask(List<Hashtable> boxes, List<int> boxIds)
    {
        ClickPause.Begin();
        foreach (var (i, box) in boxes.Index())
        {
            yield return new FreeMoment(ByItself.NextChest);
            var screen = OpenBox(box, boxIds[i]);
            while (screen.IsLive()) yield return null;
        }
    }

    /// <summary>Opens an award panel; null, without a message, if its template is missing.</summary>
    T? Present<T>() where T : AwardPanel => Assets.Load<Template>("dialog", "dialog", typeof(T).Name, canNull: true) is null ? null : Open<T>();
}
