using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows an activity's picture from the web, and a text until it is there.</summary>
public abstract class PromotionPanel : Component
{
    public Image image = null!;
    public Button skipBT = null!;
    public Label itemDescribe = null!;

    /// <summary>What analytics calls a click on the button.</summary>
    protected abstract string ClickName { get; }

    /// <param name="id">The activity's "huodongid".</param>
    public void Load(int id)
    {
        Object.Active = true;
        if (GamePara.GetActivityDataByHuoDongId(id).pictrue is { Length: > 0 } myUrl) StartRoutine(Download(myUrl));
    }

    public void SkipFunc() => DataRangersTool.ClickBtn(ClickName);

    protected override void OnWake() => skipBT.Clicked += SkipFunc;

    IEnumerator Download(string url)
    {
        var request = ZResTool.GetSpriteByURL(url, checkOldMD5: false);
        yield return request;
        if (request is not { code: 0, data: Sprite picture })
        {
            ZUITool.instance?.ShowMessage($"{request.data}", canPlaySound: true);
            yield break;
        }
        itemDescribe.Object.Active = false;
        image.Color = Color.White;
        image.Sprite = picture;
    }
}
