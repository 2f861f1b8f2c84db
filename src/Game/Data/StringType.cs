namespace Keepfall.Game;

/// <summary>How a stream writes its texts. The data doesn't say which it is: writer and reader must agree.</summary>
public enum StringType
{
    /// <summary>Messages: a 16-bit length in front of each text. Class instances can't be written.</summary>
    UInt16L = 0,

    /// <summary>Like <see cref="UInt16L"/> with 32-bit lengths.</summary>
    Int32 = 1,

    /// <summary>Files: a text or class instance that comes again is written as its number, and containers name the type of their elements.</summary>
    Point = 2,
}
