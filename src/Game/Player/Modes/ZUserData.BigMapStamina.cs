using System.Collections;

namespace Keepfall.Game;

/// <summary>The stamina for the big map, which recovers with time.</summary>
public sealed partial class ZUserData
{
    public int bigMap_PhysicalPower;

    /// <summary>Seconds until the next point, counted from <see cref="bigMap_exitDateTime"/>.</summary>
    public int bigMap_countTime { get; set; }

    public DateTime bigMap_exitDateTime { get; set; }

    public QelRequest CheckBigMapTili(Action? action = null) => Load("CheckMapTiliBack", data => SetBigMapStamina(Record(data)), action, mask: true);

    public void UpdateTiliTime(int seconds)
    {
        bigMap_countTime = seconds;
        bigMap_exitDateTime = GamePara.GetServerTime();
    }

    /// <summary>Counts down to the next point, in the label or through <paramref name="updateSeconds"/>, and then asks the server.</summary>
    public IEnumerator CountTimeTask(Label? countTime, Action? loadCallBack, Action<int>? updateSeconds = null)
    {
        var left = bigMap_countTime - (long)(GamePara.GetServerTime() - bigMap_exitDateTime).TotalSeconds;
        if (left > 0)
        {
            countTime?.Object.Active = true;
            Show();
        }
        var fraction = 0f;
        while (left > 0)
        {
            yield return null;
            fraction += Time.Delta;
            if (fraction <= 1) continue;
            fraction--;
            left--;
            Show();
        }
        CheckBigMapTili(loadCallBack);

        void Show()
        {
            updateSeconds?.Invoke((int)left);
            countTime.Live()?.Text = TimeSpan.FromSeconds(left).ToString(@"mm\:ss");
        }
    }

    void SetBigMapStamina(Hashtable answer)
    {
        bigMap_PhysicalPower = answer.GetVal("tili", 0);
        UpdateTiliTime(answer.GetVal("left_time", 0));
    }
}
